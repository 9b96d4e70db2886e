/*
 * Maps addresses to screens for two groups of states: the library and the content attached to an
 * event. A child state continues its parent's address and fills named views in the frames above
 * it, so the list and its side menu stay when an item opens. The library's states carry what they
 * show in the address. The event's states have none of their own and get their records as
 * parameters, which `needs` checks on entry. Both groups use the same pages for a plan and a media
 * item.
 */
import { Ng2StateDeclaration, Transition } from '@uirouter/angular';
import { lateResolve, lateStore } from '../core/navigation/late';
import { recordParam } from '../core/navigation/record-param';
import { screen } from '../core/navigation/screen';
import {
  navigationBarMenu,
  notificationBanner,
  startsLoadingCurrentUserIfAny,
  userLeagues,
  userMenu,
  userTeams,
} from '../shell/menus/views';

const topMenu = () => screen(() => import('./shelves/shelf-top-menu').then((m) => m.ShelfTopMenu));
/**
 * The part after `@` names the state whose template holds the view. It is needed because the list
 * states are grandchildren of `library`: a bare name would be looked up in their direct parent,
 * which has no such views.
 */
const listViews = () => ({
  'trainora-library-center@library': screen(() => import('./shelves/shelf-list').then((m) => m.ShelfList)),
  'trainora-content-viewer-side-menu@library': screen(() =>
    import('./shelves/shelf-side-menu').then((m) => m.ShelfSideMenu),
  ),
});
/**
 * The callers choose the place: the library puts this page into the frame of `library`, and the
 * playlist puts it into its own.
 */
const mediaItem = () => screen(() => import('./media/media-item-page').then((m) => m.MediaItemPage));
const plan = () => screen(() => import('./plans/plan-page').then((m) => m.PlanPage));

/**
 * A full address is put together from the chain of parents:
 * `/vantreo/library/hockey/media/drills/passing/42` gives activity `hockey`, category `drills`,
 * filter `passing` and src_id `42`. An empty `filter` or `division` means that none is named. The
 * shelf is resolved one level above these, so it stays while only the section or the item changes.
 * A `redirectTo` applies only when its state is itself the target, not when a child is opened.
 */
export const libraryStates: Ng2StateDeclaration[] = [
  {
    name: 'trainora',
    url: '/vantreo',
    abstract: true,
    resolve: [userTeams, userLeagues, startsLoadingCurrentUserIfAny],
    views: {
      'user-menu': userMenu(),
      'top-navbar': navigationBarMenu(),
      'notification-banner': notificationBanner(),
      main: screen(() => import('../shell/areas/area').then((m) => m.Area)),
    },
  },
  {
    name: 'trainora.home',
    url: '',
    views: { 'trainora-center': screen(() => import('./home/trainora-home').then((m) => m.TrainoraHome)) },
  },
  { name: 'trainoraLegacyHome', url: '/trainora', redirectTo: 'trainora.home' },
  { name: 'trainoraLegacyPath', url: '/trainora/{path:any}', redirectTo: today },

  {
    name: 'library',
    parent: 'trainora',
    url: '/library/{activity:[^/]+}',
    redirectTo: 'trainora.home',
    views: { 'main@': screen(() => import('./frame/trainora-library').then((m) => m.TrainoraLibrary)) },
  },
  {
    name: 'mediaLibrary',
    parent: 'library',
    url: '/media/{category:[^/]+}',
    redirectTo: 'mediaLibrary.mediaItems',
    resolve: [lateResolve(() => import('./shelves/media-shelf').then((m) => m.mediaShelf))],
    views: { 'trainora-library-top-menu': topMenu() },
  },
  { name: 'mediaLibrary.mediaItems', url: '/{filter}', params: { filter: '' }, views: listViews() },
  {
    name: 'mediaLibrary.mediaItems.details',
    url: '/{src_id:[^/]+}',
    views: { 'trainora-content-viewer-center@library': mediaItem() },
  },
  {
    name: 'practicePlanLibrary',
    parent: 'library',
    url: '/practice-plans',
    redirectTo: 'practicePlanLibrary.practicePlans',
    resolve: [lateResolve(() => import('./shelves/plan-shelf').then((m) => m.planShelf))],
    views: { 'trainora-library-top-menu': topMenu() },
  },
  { name: 'practicePlanLibrary.practicePlans', url: '/{division}', params: { division: '' }, views: listViews() },
  {
    name: 'practicePlanLibrary.practicePlans.details',
    url: '/{src_id:[^/]+}',
    views: { 'trainora-content-viewer-center@library': plan() },
  },
];

/**
 * The store is resolved by the list's state, so it stays while an item's details are open and the
 * child states can inject it. The view is the one that `attachTrainoraContent` fills too; the
 * deeper state takes precedence.
 */
const offeredList = () => ({
  resolve: [lateStore(() => import('./event/attach/offer').then((m) => m.Offer))],
  views: { 'right-side-nav-content@': screen(() => import('./event/attach/attach-list').then((m) => m.AttachList)) },
});
/**
 * Takes the same view as the list, which shows again when the person goes back to the parent
 * state.
 */
const offeredItem = () => ({
  views: {
    'right-side-nav-content@': screen(() => import('./event/attach/attach-details').then((m) => m.AttachDetails)),
  },
});

/** Only the event's page passes this record on, so without it that page opens first. */
const needs = (record: string) => (move: Transition) =>
  move.params()[record] ? undefined : move.router.stateService.target('team.events.show', move.params());

/** The states in which content is attached to an event, and those that play it. */
export const eventContentStates: Ng2StateDeclaration[] = [
  {
    name: 'attachTrainoraContent',
    parent: 'team.events.show',
    params: { trainoraActivity: recordParam },
    data: { isBesidePage: true },
    onEnter: needs('trainoraActivity'),
    views: {
      'right-side-nav-toolbar@': screen(() =>
        import('./event/attach/event-attach-trainora-content-side-nav').then(
          (m) => m.EventAttachTrainoraContentSideNav,
        ),
      ),
      'right-side-nav-content@': screen(() =>
        import('./event/attach/event-attach-trainora-content').then((m) => m.EventAttachTrainoraContent),
      ),
    },
  },
  { name: 'attachTrainoraContent.practicePlans', params: { trainoraDivision: recordParam }, ...offeredList() },
  { name: 'attachTrainoraContent.practicePlans.details', params: { practicePlan: recordParam }, ...offeredItem() },
  { name: 'attachTrainoraContent.media', params: { category: null, filter: null }, ...offeredList() },
  { name: 'attachTrainoraContent.media.details', params: { mediaItem: recordParam }, ...offeredItem() },
  {
    name: 'trainoraPlaylist',
    parent: 'team.events.show',
    abstract: true,
    params: { eventTitle: null, practicePlans: recordParam, mediaItems: recordParam },
    onEnter: needs('mediaItems'),
    views: {
      'main@': screen(() => import('./event/event-trainora-playlist').then((m) => m.EventTrainoraPlaylist)),
      'trainora-content-viewer-side-menu@trainoraPlaylist': screen(() =>
        import('./event/event-trainora-playlist-side-menu').then((m) => m.EventTrainoraPlaylistSideMenu),
      ),
    },
  },
  {
    name: 'trainoraPlaylist.practicePlan',
    params: { practicePlan: recordParam },
    views: { 'trainora-content-viewer-center': plan() },
  },
  {
    name: 'trainoraPlaylist.mediaItem',
    params: { mediaItem: recordParam },
    views: { 'trainora-content-viewer-center': mediaItem() },
  },
];

/** Replaces the first part of an old address by today's. `redirectTo` alone would lose the query. */
function today({ router: { urlService } }: Transition): string | void {
  // Replaces only the first match, which is the start of the path:
  // `/trainora/library/hockey?from=trainora` becomes `/vantreo/library/hockey?from=trainora`.
  const renamed = (address: string) => address.replace('trainora', 'vantreo');
  // The match takes the path without the query. If no state has the renamed address, the home page
  // opens instead.
  if (urlService.match({ path: renamed(urlService.path()) })?.rule.type !== 'STATE') return 'trainora.home';
  // `true` replaces the history entry, so that Back doesn't lead to the old address and forward
  // again. Nothing is returned here, as the changed address itself leads to the new state.
  urlService.url(renamed(urlService.url()), true);
}
