import { Call, Service } from '../service';
import { drillOf, planOf } from './catalogue';
import { contentSports, sportOf } from './content-sports';
import { mediaRecord, planRecord, wholePlanRecord } from './records';

const trainora = '/api/v1/trainora';

/** What anyone may read. Those who are signed in also learn which plans they have done. */
export function libraryRoutes(service: Service): void {
  const withReader = (call: Call) => ({
    ...call,
    person: call.request.headers.authorization ? service.personOf(call.request) : undefined,
  });

  service.open('GET', `${trainora}/activities`, () => contentSports);
  service.open('GET', `${trainora}/activities/:activity`, sportOf);
  service.open('GET', `${trainora}/library/media/:activity/:category/:filter`, (call) =>
    call.club.drills.filter(standsAt(call)).map((drill) => mediaRecord(drill, call)),
  );
  service.open('GET', `${trainora}/library/media/:activity/:src_id`, (call) =>
    mediaRecord(drillOf(call.club, call.params['src_id']), call),
  );
  service.open('GET', `${trainora}/library/practice-plans/:activity/:division`, (call) =>
    call.club.plans.filter(standsAt(call)).map((plan) => planRecord(plan, withReader(call))),
  );
  service.open('GET', `${trainora}/library/practice-plans/:activity/:division/:src_id`, (call) =>
    wholePlanRecord(planOf(call.club, call.params['src_id']), withReader(call)),
  );
}

/** Selects items by the values in the address, which have the same names as the fields. */
const standsAt =
  ({ params }: Call) =>
  (item: object) =>
    Object.entries(params).every(([field, value]) => Reflect.get(item, field) === value);
