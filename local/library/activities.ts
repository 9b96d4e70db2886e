/*
 * Answers signed-in people with the sports list that `content-sports` builds on loading.
 */
import { Service } from '../service';
import { contentSports } from './content-sports';

export function activityRoutes(service: Service): void {
  service.signedIn('GET', '/api/v1/trainora/activities', () => contentSports);
}
