/*
 * Keeps a team's banner in the club's memory and serves it again. An upload is stored in
 * club.pictures under a new name, and the team's record gets the full address of the route below,
 * which looks the name up in the same map.
 */
import { refuse } from './refusal';
import { Service } from './service';

export function teamBannerRoutes(service: Service): void {
  service.manager('POST', '/api/v1/teams/:team/banner', async ({ club, team, body, request }) => {
    const picture: unknown = body.get('banner');
    if (!(picture instanceof File)) throw refuse(400, 'The banner is missing.');
    // The fresh id gives each upload its own address.
    const name = `banner-${club.nextId()}.png`;
    club.pictures.set(name, Buffer.from(await picture.arrayBuffer()));
    team.banner_file_path = `${request.protocol}://${request.headers.host}/local/pictures/${name}`;
    return { banner: team.banner_file_path };
  });

  service.manager('DELETE', '/api/v1/teams/:team/banner', ({ team }) => {
    team.banner_file_path = '';
  });

  service.app.get<{ Params: { name: string } }>('/local/pictures/:name', ({ params }, reply) => {
    const picture = service.club.pictures.get(params.name);
    return picture ? reply.type('image/png').send(picture) : reply.code(404).send();
  });
}
