import { Ng2StateDeclaration, Ng2ViewDeclaration, StateRule, Transition } from '@uirouter/angular';
import { screen } from '../core/navigation/screen';
import { comingSoon } from '../shell/coming-soon-screen';
import {
  navigationBarMenu,
  startsLoadingCurrentUserIfAny,
  userLeagues,
  userMenu,
  userTeams,
} from '../shell/menus/views';

const frame = (): Ng2ViewDeclaration => screen(() => import('./trainora-library').then((m) => m.TrainoraLibrary));

export const libraryStates: Ng2StateDeclaration[] = [
  {
    name: 'trainora',
    url: '/vantreo',
    abstract: true,
    resolve: [userTeams, userLeagues, startsLoadingCurrentUserIfAny],
    views: {
      'user-menu': userMenu(),
      'top-navbar': navigationBarMenu(),
      main: screen(() => import('./trainora-area').then((m) => m.TrainoraArea)),
    },
  },
  { name: 'trainora.home', url: '', views: { 'trainora-center': comingSoon() } },
  { name: 'trainoraLegacyHome', url: '/trainora', redirectTo: 'trainora.home' },
  { name: 'trainoraLegacyPath', url: '/trainora/{path:any}', redirectTo: today },

  { name: 'library', parent: 'trainora', url: '/library/{activity:[^/]+}', views: { 'main@': frame() } },
  { name: 'mediaLibrary', parent: 'library', url: '/media/{category:[^/]+}', abstract: true },
  {
    name: 'mediaLibrary.mediaItems',
    url: '/{filter}',
    params: { filter: '' },
    views: { 'trainora-library-center@library': comingSoon() },
  },
  {
    name: 'mediaLibrary.mediaItems.details',
    url: '/{src_id:[^/]+}',
    views: { 'trainora-content-viewer-center@library': comingSoon() },
  },
  { name: 'practicePlanLibrary', parent: 'library', url: '/practice-plans', abstract: true },
  {
    name: 'practicePlanLibrary.practicePlans',
    url: '/{division}',
    params: { division: '' },
    views: { 'trainora-library-center@library': comingSoon() },
  },
  {
    name: 'practicePlanLibrary.practicePlans.details',
    url: '/{src_id:[^/]+}',
    views: { 'trainora-content-viewer-center@library': comingSoon() },
  },
];

/** What is attached to an event: chosen in the side panel, and played in place of the event's page. */
export const eventContentStates: Ng2StateDeclaration[] = [
  {
    name: 'attachTrainoraContent',
    parent: 'team.events.show',
    params: { trainoraActivity: null },
    views: { 'right-side-nav-content@': comingSoon() },
  },
  {
    name: 'attachTrainoraContent.practicePlans',
    params: { trainoraDivision: null },
    views: { 'right-side-nav-content@': comingSoon() },
  },
  {
    name: 'attachTrainoraContent.practicePlans.details',
    params: { practicePlan: null },
    views: { 'right-side-nav-content@': comingSoon() },
  },
  {
    name: 'attachTrainoraContent.media',
    params: { category: null, filter: null },
    views: { 'right-side-nav-content@': comingSoon() },
  },
  {
    name: 'attachTrainoraContent.media.details',
    params: { mediaItem: null },
    views: { 'right-side-nav-content@': comingSoon() },
  },
  {
    name: 'trainoraPlaylist',
    parent: 'team.events.show',
    abstract: true,
    params: { eventTitle: null, practicePlans: null, mediaItems: null },
    views: { 'main@': frame() },
  },
  {
    name: 'trainoraPlaylist.practicePlan',
    params: { practicePlan: null },
    views: { 'trainora-content-viewer-center': comingSoon() },
  },
  {
    name: 'trainoraPlaylist.mediaItem',
    params: { mediaItem: null },
    views: { 'trainora-content-viewer-center': comingSoon() },
  },
];

/** Old addresses differ from today's in their first segment only. */
function today({ router }: Transition) {
  const { path, search, hash } = router.urlService.parts();
  const found = router.urlService.match({ path: path.replace('trainora', 'vantreo'), search, hash });
  return found?.rule.type === 'STATE'
    ? { state: (found.rule as StateRule).state.name, params: found.match }
    : 'trainora.home';
}
