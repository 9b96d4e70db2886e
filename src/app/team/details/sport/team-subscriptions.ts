import { TrainoraActivity, TrainoraDivision } from '../../../core/sports/trainora-activity';
import { Subscription } from '../../team';

/**
 * The alerts that a team can get: for each division of its sport that has alerts, but of the youth divisions only for
 * its own. Alerts that it had keep their switch. New ones get that of the last alert of the same kind (youth or not),
 * or else `isSubscribed`.
 */
export function subscriptionsFor(
  activity: TrainoraActivity,
  division: TrainoraDivision | undefined,
  subscriptions: Subscription[],
  isSubscribed: boolean,
): Subscription[] {
  const wanted = activity.trainora_divisions.filter(
    ({ id, has_subscription, is_youth_division }) => has_subscription && (!is_youth_division || id === division?.id),
  );
  const kept = subscriptions.filter((entry) => wanted.some(({ id }) => id === entry.trainora_division.id));
  const added = wanted
    .filter(({ id }) => !kept.some((entry) => entry.trainora_division.id === id))
    .toSorted((a, b) => Number(Boolean(a.is_youth_division)) - Number(Boolean(b.is_youth_division)))
    .map((trainora_division) => ({
      trainora_division,
      is_subscribed: lastOfKind(subscriptions, trainora_division)?.is_subscribed ?? isSubscribed,
    }));
  return [...kept, ...added];
}

function lastOfKind(subscriptions: Subscription[], { is_youth_division }: TrainoraDivision): Subscription | undefined {
  return subscriptions.findLast(
    ({ trainora_division }) => Boolean(trainora_division.is_youth_division) === Boolean(is_youth_division),
  );
}
