import { Type } from '@angular/core';
import {
  HookResult,
  PathNode,
  Resolvable,
  ResolvableLiteral,
  StateObject,
  Transition,
  TransitionService,
} from '@uirouter/angular';
import { Observable, defer, firstValueFrom } from 'rxjs';
import { HttpPendingRequestsService } from '../pipeline/pending-requests';
import { loadScreens, neededNow } from './screen';
import { visitStore } from './visit-store';

/** Stands in a state's `resolve` until the code of the real entry is loaded. */
class Placeholder {
  constructor(readonly load: () => Promise<ResolvableLiteral[]>) {}
}

type Guard = (move: Transition) => HookResult;
type LateGuard = Guard & { load?: () => Promise<unknown> };

function placeholder(load: () => Promise<ResolvableLiteral[]>): ResolvableLiteral {
  return { token: new Placeholder(load), resolveFn: () => undefined };
}

/** For a state's `resolve`: an entry whose code loads with the state's screens. */
export function lateResolve(load: () => Promise<ResolvableLiteral>): ResolvableLiteral {
  return placeholder(async () => [await load()]);
}

/** For a state's `resolve`: a `visitStore` whose code loads late. The page waits for `fill`, and `fill` for writes. */
export function lateStore<T>(
  load: () => Promise<Type<T>>,
  fill?: (store: T) => Observable<unknown>,
): ResolvableLiteral {
  return placeholder(async () => {
    const store = await load();
    if (!fill) return [visitStore(store)];
    const filled = (made: T, pending: HttpPendingRequestsService) =>
      firstValueFrom(pending.afterWrites(defer(() => fill(made))));
    return [visitStore(store), { token: fill, deps: [store, HttpPendingRequestsService], resolveFn: filled }];
  });
}

/** For a state's `onEnter`: a hook whose code loads with the state's screens. */
export function lateGuard(load: () => Promise<Guard>): Guard {
  const guard = async (move: Transition) => {
    const loaded = await neededNow(load);
    return move.isActive() ? loaded(move) : undefined;
  };
  return Object.assign(guard, { load });
}

/** Loads all the code that a state names. */
export function loadCodeOf(state: StateObject): Promise<unknown> {
  const placeholders = state.resolvables.map(({ token }) => token).filter((token) => token instanceof Placeholder);
  const loads = [...placeholders, state.onEnter as LateGuard | undefined].flatMap((late) => late?.load ?? []);
  return Promise.all([...loads.map((load) => neededNow<unknown>(load)), loadScreens(state)]);
}

/** Asks for the code of all entered states at once, and waits for each part only where it is needed. */
export function loadLateCode(transitions: TransitionService): void {
  const beforeTheRouter = { priority: 2000 };
  transitions.onStart(
    {},
    (move) => {
      loadEntered(move).catch(() => undefined); // the hooks that wait for the code tell of the failure
    },
    beforeTheRouter,
  );
  transitions.onEnter(
    {},
    async (move, entered) => {
      const node = move.treeChanges('entering').find(({ state }) => state.self === entered);
      if (node) await replacePlaceholders(node);
    },
    beforeTheRouter,
  );
  transitions.onFinish({}, loadEntered, beforeTheRouter);
}

async function loadEntered(move: Transition): Promise<void> {
  await Promise.all(move.treeChanges('entering').map(({ state }) => loadCodeOf(state)));
}

async function replacePlaceholders(node: PathNode): Promise<void> {
  const real = node.resolvables.map(async (resolvable) => {
    if (!(resolvable.token instanceof Placeholder)) return resolvable;
    return (await neededNow(resolvable.token.load)).map((literal) => new Resolvable(literal));
  });
  node.resolvables = (await Promise.all(real)).flat();
}
