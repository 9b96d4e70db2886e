/*
 * Lets managers set or clear a team's banner; the path from keepPicture is stored on the team
 * first and then sent back.
 */
import { keepPicture } from '../pictures/pictures';
import { Service } from '../service';

export function teamBannerRoutes(service: Service): void {
  service.manager('POST', '/api/v1/teams/:team/banner', async (call) => {
    call.team.banner_file_path = await keepPicture(call, 'banner');
    return { banner: call.team.banner_file_path };
  });

  service.manager('DELETE', '/api/v1/teams/:team/banner', ({ team }) => {
    team.banner_file_path = '';
  });
}
