import type { HTTPMethods } from 'fastify';
import { refuse } from './refusal';
import { Service, SignedInCall, TeamCall } from './service';

interface Identified {
  id: number;
}

interface Rules<T, C> {
  /** Checks a sent record and gives the one to store. */
  checked?: (sent: T, call: C, stored?: T) => T;
  /** Changes what is answered when one record is read. */
  shown?: (stored: T, call: C) => T;
  /** Runs before a record is removed, and may refuse that. */
  removing?: (stored: T, call: C) => void;
}

type AddRoute<C> = (method: HTTPMethods, path: string, route: (call: C) => unknown) => void;

/** Routes to read one record of a team's list, for members, and to add, change and delete records, for managers. */
export function recordRoutes<T extends Identified>(
  service: Service,
  address: string,
  listOf: (call: TeamCall) => T[],
  rules?: Rules<T, TeamCall>,
): void {
  addRecordRoutes(service.member.bind(service), service.manager.bind(service), address, listOf, rules);
}

/** The same for a list of the signed-in person. It can also be read as a whole. */
export function ownListRoutes<T extends Identified>(
  service: Service,
  address: string,
  listOf: (call: SignedInCall) => T[],
  rules?: Rules<T, SignedInCall>,
): void {
  const add = service.signedIn.bind(service);
  add('GET', address, listOf);
  addRecordRoutes(add, add, address, listOf, rules);
}

function addRecordRoutes<T extends Identified, C extends SignedInCall>(
  addReading: AddRoute<C>,
  addChange: AddRoute<C>,
  address: string,
  listOf: (call: C) => T[],
  { checked = (sent) => sent, shown = (stored) => stored, removing }: Rules<T, C> = {},
): void {
  const find = (call: C) => {
    const stored = listOf(call).find(({ id }) => id === Number(call.params['id']));
    if (!stored) throw refuse(404, 'This entry has been removed.');
    return stored;
  };
  const sent = ({ body: { saving, ...record } }: C) => record as T;

  addReading('GET', `${address}/:id`, (call) => shown(find(call), call));
  addChange('POST', address, (call) => {
    const record = { ...checked(sent(call), call), id: call.club.nextId() };
    listOf(call).push(record);
    return record;
  });
  addChange('POST', `${address}/:id`, (call) => {
    const list = listOf(call);
    const stored = find(call);
    const record = { ...checked(sent(call), call, stored), id: stored.id };
    list[list.indexOf(stored)] = record;
    return record;
  });
  addChange('DELETE', `${address}/:id`, (call) => {
    const list = listOf(call);
    const stored = find(call);
    removing?.(stored, call);
    list.splice(list.indexOf(stored), 1);
  });
}
