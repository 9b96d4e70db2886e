import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Repository } from '../core/requests/repository';
import { SingleRecord } from '../core/requests/single-record';
import { UnaskedRecord } from '../core/requests/unasked-record';
import { Subscription } from '../team/team';
import { SrcId } from './library-item';

/** The age division with which a person's practice plans of a sport open. */
export interface TrainoraDefaultDivision {
  /** The division's short name; empty until one is chosen. */
  division?: string;
}

/** The filter with which a person's media of a category open. */
export interface TrainoraDefaultMediaFilter {
  activity: string;
  category: string;
  /** Empty until one is chosen. */
  filter?: string;
}

export interface TrainoraCompletedPracticePlan {
  is_complete?: boolean;
}

export interface TrainoraLike {
  is_liked?: boolean;
}

/** If a division was never switched, only its id is known. */
export type SubscriptionChoice = Pick<Subscription, 'is_subscribed'> & { trainora_division: { id: number } };

/** What the signed-in person chose, liked and finished in the training library. */
@Injectable({ providedIn: 'root' })
export class UserTrainoraRepository extends Repository {
  defaultDivision(activity: string): SingleRecord<TrainoraDefaultDivision> {
    return new UnaskedRecord(this.server, this.api`/api/v1/identity/self/trainora/${activity}/default-division`);
  }

  defaultMediaFilter(activity: string, category: string): SingleRecord<TrainoraDefaultMediaFilter> {
    return new UnaskedRecord(
      this.server,
      this.api`/api/v1/identity/self/trainora/${activity}/${category}/default-media-filter`,
    );
  }

  completedPracticePlan(srcId: SrcId): SingleRecord<TrainoraCompletedPracticePlan> {
    return new SingleRecord(this.server, this.api`/api/v1/identity/self/trainora/completed-practice-plans/${srcId}`);
  }

  like(activity: string, srcId: SrcId): SingleRecord<TrainoraLike> {
    return new SingleRecord(this.server, this.api`/api/v1/identity/self/trainora/${activity}/likes/${srcId}`);
  }

  /** How many like an item; the service may write the number as text. */
  likeCount(activity: string, srcId: SrcId): Observable<{ like_count: number | string }> {
    return this.server.get(this.api`/api/v1/trainora/${activity}/like-counts/${srcId}`).record();
  }

  /** The divisions whose weekly e-mails the person has ever switched. */
  subscriptions(): Observable<Subscription[]> {
    return this.server.get(this.api`/api/v1/identity/self/subscriptions`).list();
  }

  saveSubscription(subscription: SubscriptionChoice): Observable<Subscription> {
    return this.server.post(this.api`/api/v1/identity/self/subscriptions`, subscription).record();
  }
}
