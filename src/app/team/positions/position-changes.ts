import { Injectable, inject } from '@angular/core';
import { MonoTypeOperatorFunction, Observable, catchError, of, switchMap, tap, throwError } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { withRecord, withoutRecord } from '../../core/loading/list-changes';
import { Draft } from '../../core/requests/record-list';
import { ToastService } from '../../core/toasts/toast-service';
import { Position } from '../team';
import { TeamStore } from '../team-store';
import { PositionRepository } from './position-repository';

/** Changes the open team's positions and tells how it went. All of the team's screens follow. */
@Injectable()
export class PositionChanges {
  private readonly analytics = inject(Analytics);
  private readonly team = inject(TeamStore);
  private readonly toasts = inject(ToastService);
  private readonly list = inject(PositionRepository).of(this.team.token);

  add(position: Draft<Position>): Observable<Position> {
    return this.list.save(position).pipe(
      tap({
        next: (added) => {
          this.toasts.toast(`${added.name} successfully created!`);
          this.record(AnalyticsEvents.userAddedAPosition, added);
          this.team.positions.update(withRecord(added));
        },
        error: () => {
          this.toasts.toast(`${position.name} could not be saved.`);
          this.team.positions.reload();
        },
      }),
    );
  }

  save(position: Position): Observable<Position> {
    const before = this.stored(position);
    return this.list.save(position).pipe(
      tap((saved) => {
        this.toasts.toast(`${saved.name} successfully updated!`);
        this.team.positions.update(withRecord(saved));
        if (saved.name !== before.name) this.refreshHolders(before);
      }),
      this.tellingOfRefusal(before, 'could not be saved.'),
    );
  }

  remove(position: Position): Observable<void> {
    const before = this.stored(position);
    return this.list.delete(position).pipe(
      tap(() => {
        this.toasts.toast(`${before.name} successfully removed!`);
        this.record(AnalyticsEvents.userRemovedAPosition, before);
        this.team.positions.update(withoutRecord(before));
        this.refreshHolders(before);
      }),
      this.tellingOfRefusal(before, 'could not be removed.'),
    );
  }

  private stored(position: Position): Position {
    return this.team.positions.value().find(({ id }) => id === position.id) ?? position;
  }

  /** Someone else may have changed the position, so it is read again first. */
  private tellingOfRefusal<T>(position: Position, outcome: string): MonoTypeOperatorFunction<T> {
    return catchError((failure: unknown) =>
      this.list.get(position.id).pipe(
        tap((stored) => this.team.positions.update(withRecord(stored))),
        catchError(() => of(position)),
        tap(({ name }) => this.toasts.toast(`${name} ${outcome}`)),
        switchMap(() => throwError(() => failure)),
      ),
    );
  }

  /** Memberships know a position by its name, and the person's own are held for the whole visit. */
  private refreshHolders({ name }: Position): void {
    const held = this.team.memberships().flatMap((own) => [own.primary_position, own.secondary_position]);
    if (held.includes(name)) this.team.refreshMemberships();
  }

  private record(event: string, { name, min_players, max_players }: Position): void {
    this.analytics.record(event, {
      'team token': this.team.token,
      name,
      'minimum players': min_players,
      'maximum players': max_players,
    });
  }
}
