import { refuse } from './refusal';
import { Service, TeamCall } from './service';

interface Identified {
  id: number;
}

interface Rules<T> {
  /** What is kept of what was sent; refuses what is wrong with it. */
  checked?: (sent: T, call: TeamCall, stored?: T) => T;
  /** Runs before a record goes, and may refuse that. */
  removing?: (stored: T, call: TeamCall) => void;
}

/** The requests that a team's lists of records have in common: members read them, managers change them. */
export function recordRoutes<T extends Identified>(
  service: Service,
  address: string,
  listOf: (call: TeamCall) => T[],
  { checked = (sent) => sent, removing }: Rules<T> = {},
): void {
  const find = (call: TeamCall) => {
    const stored = listOf(call).find(({ id }) => id === Number(call.params['id']));
    if (!stored) throw refuse(404, 'This entry has been removed.');
    return stored;
  };
  const sent = ({ body: { saving, ...record } }: TeamCall) => record as T;

  service.member('GET', `${address}/:id`, find);
  service.manager('POST', address, (call) => {
    const record = { ...checked(sent(call), call), id: call.club.nextId() };
    listOf(call).push(record);
    return record;
  });
  service.manager('POST', `${address}/:id`, (call) => {
    const list = listOf(call);
    const stored = find(call);
    const record = { ...checked(sent(call), call, stored), id: stored.id };
    list[list.indexOf(stored)] = record;
    return record;
  });
  service.manager('DELETE', `${address}/:id`, (call) => {
    const list = listOf(call);
    const stored = find(call);
    removing?.(stored, call);
    list.splice(list.indexOf(stored), 1);
  });
}
