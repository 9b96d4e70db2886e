/*
 * Checks `subscriptionsFor` on one sport whose divisions 1 to 3 are youth and whose 3 and 5 have
 * no alerts. Each row of the table gives the entries held before, the team's level, the default
 * switch and the expected switch by division id.
 */
import { TrainoraDivision } from '../../../core/sports/trainora-activity';
import { Subscription } from '../../team';
import { subscriptionsFor } from './team-subscriptions';

const division = (id: number, more: Partial<TrainoraDivision> = {}): TrainoraDivision => ({
  id,
  name: String(id),
  short_name: '',
  order_number: id,
  has_subscription: true,
  ...more,
});
const youth = { is_youth_division: true };
const hockey = {
  name: 'Hockey',
  short_name: 'hockey',
  trainora_divisions: [
    division(1, youth),
    division(2, youth),
    division(3, { ...youth, has_subscription: false }),
    division(4),
    division(5, { has_subscription: false }),
  ],
};

/**
 * Keys of an object are strings, hence `Number(id)`. Number-like keys come in ascending order, so
 * the entry with the highest id is the last of its kind.
 */
const entries = (switches: Record<number, boolean>, more = {}): Subscription[] =>
  Object.entries(switches).map(([id, is_subscribed]) => ({
    trainora_division: division(Number(id), more),
    is_subscribed,
  }));

describe("A team's alerts", () => {
  // In the fourth row, 2 takes `false` from youth division 1, while 4 finds no earlier entry of
  // its kind and takes the default `true`.
  it.each([
    ['begin switched as given', [], 1, true, { 1: true, 4: true }],
    ['begin switched off for a team that had none', [], undefined, false, { 4: false }],
    ['keep their switches', entries({ 4: false }), undefined, true, { 4: false }],
    ['pass the switch on to another youth division', entries({ 1: false }, youth), 2, true, { 2: false, 4: true }],
    ['drop the youth division with the level', entries({ 1: true }, youth), undefined, false, { 4: false }],
    ['drop what another sport offered', entries({ 8: true, 9: true }), undefined, false, { 4: true }],
    ['leave out a division without alerts', [], 3, true, { 4: true }],
  ])('%s', (_, before, level, isSubscribed, expected) => {
    const chosen = hockey.trainora_divisions.find(({ id }) => id === level);
    const after = subscriptionsFor(hockey, chosen, before, isSubscribed);
    expect(Object.fromEntries(after.map((one) => [one.trainora_division.id, one.is_subscribed]))).toEqual(expected);
  });

  it('name a new youth division last', () => {
    // The table compares objects, which ignores order, so the order needs a test of its own.
    const after = subscriptionsFor(hockey, hockey.trainora_divisions[0], [], true);
    expect(after.map((one) => one.trainora_division.id)).toEqual([4, 1]);
  });
});
