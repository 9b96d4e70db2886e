import { refuse } from '../refusal';
import { Service } from '../service';
import { memberOf } from './memberships';

export function avatarRoutes(service: Service): void {
  const avatar = '/api/v1/team/:team/memberships/:member/avatar';

  service.member('POST', avatar, async (call) => {
    const member = memberOf(call);
    const picture: unknown = call.body.get('avatar');
    if (!(picture instanceof File)) throw refuse(400, 'The picture is missing.');
    const name = `avatar-${call.club.nextId()}.png`;
    call.club.pictures.set(name, Buffer.from(await picture.arrayBuffer()));
    member.avatar_file_path = `${call.request.protocol}://${call.request.headers.host}/media/${name}`;
    return { version: ++member.version };
  });

  service.member('DELETE', avatar, (call) => {
    const member = memberOf(call);
    member.avatar_file_path = '';
    return { version: ++member.version };
  });
}
