import { refuse } from '../refusal';
import { Call, Service } from '../service';

const ADDRESS = '/local/pictures';

/** Gives out the pictures that people uploaded. */
export function pictureRoutes({ app, club }: Service): void {
  app.get<{ Params: { name: string } }>(`${ADDRESS}/:name`, ({ params }, reply) => {
    const picture = club.pictures.get(params.name);
    return picture ? reply.type('image/png').send(picture) : reply.code(404).send();
  });
}

/** Keeps the picture that was sent in this field of a form; its address is the answer. */
export async function keepPicture({ club, body, request }: Call, field: string): Promise<string> {
  const picture: unknown = body.get(field);
  if (!(picture instanceof File)) throw refuse(400, 'The picture is missing.');
  const name = `${field}-${club.nextId()}.png`;
  club.pictures.set(name, Buffer.from(await picture.arrayBuffer()));
  return `${request.protocol}://${request.host}${ADDRESS}/${name}`;
}
