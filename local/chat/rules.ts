import { Path, Tree, childrenOf, valueAt } from './tree';

/** The person who asks, and the database as it is now. */
export interface Asker {
  uid: string;
  tree: Tree;
}

export function mayRead(asker: Asker, [list, id]: Path): boolean {
  if (id === undefined) return false;
  if (['channels', 'channels_users', 'channels_messages'].includes(list)) return isLinked(asker, id);
  if (list === 'users_channels') return id === asker.uid;
  return list === 'users' || list === 'users_status';
}

/** In the value, the server's time is already replaced by `now`. */
export function mayWrite(asker: Asker, path: Path, value: Tree, now: number): boolean {
  const [list, id, key, field] = path;
  const record = childrenOf(value);
  // A message whose answer got lost is sent again under its key.
  const isOwnRecord = () =>
    record['user_id'] === asker.uid &&
    record['created_on'] === now &&
    isLinked(asker, String(record['channel_id'])) &&
    [null, asker.uid].includes(valueAt(asker.tree, [...path, 'user_id']) as string | null);

  switch (`${list} ${path.length}`) {
    case 'users_status 2':
      return id === asker.uid && (value === null || record['lastOnline'] === now);
    case 'users_channels 4':
      if (id !== asker.uid || !isLinked(asker, key)) return false;
      return field === 'lastseen' ? value === now : field === 'silence' && typeof value === 'boolean';
    case 'channels_messages 3':
      return isOwnRecord() && record['channel_id'] === id && typeof record['message'] === 'string';
    case 'messages 2':
      return isOwnRecord();
    default:
      return false;
  }
}

const isLinked = ({ uid, tree }: Asker, channel: string) => valueAt(tree, ['users_channels', uid, channel]) !== null;
