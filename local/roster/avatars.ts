/*
 * Sets or clears a member's picture, and raises the version with each change.
 */
import { keepPicture } from '../pictures/pictures';
import { Service } from '../service';
import { memberToChange } from './memberships';

export function avatarRoutes(service: Service): void {
  const avatar = '/api/v1/team/:team/memberships/:member/avatar';

  service.member('POST', avatar, async (call) => {
    const member = memberToChange(call);
    member.avatar_file_path = await keepPicture(call, 'avatar');
    // Reached only once the picture is kept. The raised number is answered, so version 4 gives 5.
    return { version: ++member.version };
  });

  service.member('DELETE', avatar, (call) => {
    const member = memberToChange(call);
    member.avatar_file_path = '';
    return { version: ++member.version };
  });
}
