/*
 * Sends additions, edits and removals of positions, and after a success shows a toast and updates
 * `team.positions`. This happens in `tap`, so nothing is sent or updated until the caller
 * subscribes, and errors still reach the caller. `add` handles a refusal by reloading the list;
 * after a failed `save` or `remove` the caller is expected to call `reread`, as `PositionRow`
 * does.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { Failure } from '../../core/failures/failure';
import { withRecord, withoutRecord } from '../../core/loading/list-changes';
import { Draft } from '../../core/requests/record-list';
import { ToastService } from '../../core/toasts/toast-service';
import { Position } from '../team';
import { TeamStore } from '../team-store';
import { PositionRepository } from './position-repository';

/**
 * Each text ends a sentence that starts with the position's name, as in "Goalie could not be
 * saved."
 */
export type Refusal = 'could not be saved.' | 'could not be removed.';

/** Changes the open team's positions and tells how it went. All of the team's screens follow. */
@Injectable()
export class PositionChanges {
  private readonly analytics = inject(Analytics);
  private readonly team = inject(TeamStore);
  private readonly toasts = inject(ToastService);
  /**
   * It must stay below `team`, since fields are set in their order. The token is read once, so an
   * instance serves a single team.
   */
  private readonly list = inject(PositionRepository).of(this.team.token);

  add(position: Draft<Position>): Observable<Position> {
    return this.list.save(position, this.team.positions).pipe(
      tap({
        next: (added) => {
          this.toasts.toast(`${added.name} successfully created!`);
          this.record(AnalyticsEvents.userAddedAPosition, added);
          this.team.positions.update(withRecord(added));
        },
        // Someone else may have added it.
        error: ({ kind }: Failure) => kind === 'refused' && this.team.positions.reload(),
      }),
    );
  }

  /**
   * The stored position is read first, and only what differs between `opened` and `edited` is laid
   * over it. If the maximum was opened as 4 and is now stored as 5, a change of name sends the new
   * name with 5.
   */
  save(edited: Position, opened: Position): Observable<Position> {
    return this.list.saveEdits({ opened, edited }, this.list.get(opened.id)).pipe(
      tap((saved) => {
        this.toasts.toast(`${saved.name} successfully updated!`);
        this.team.positions.update(withRecord(saved));
        // Memberships still hold the old name at this point, so `opened` is passed and not
        // `saved`.
        if (saved.name !== opened.name) this.refreshHolders(opened);
      }),
    );
  }

  remove(position: Position): Observable<void> {
    // The store may know a newer name than the caller's copy. The toast, the analytics and the
    // search for holders all use this one.
    const before = this.stored(position);
    return this.list.delete(position).pipe(
      tap(() => {
        this.toasts.toast(`${before.name} successfully removed!`);
        this.record(AnalyticsEvents.userRemovedAPosition, before);
        this.team.positions.update(withoutRecord(before));
        this.refreshHolders(before);
      }),
    );
  }

  /** Reads a position after a refusal, since someone else may have changed it, and tells of the refusal. */
  reread(position: Position, refusal: Refusal): Observable<Position> {
    const tell = ({ name }: Position) => this.toasts.toast(`${name} ${refusal}`);
    return this.list.get(position.id).pipe(
      tap({
        // The toast uses the name as it is stored now, which may be neither the old one nor the
        // one that was typed.
        next: (stored) => {
          this.team.positions.update(withRecord(stored));
          tell(stored);
        },
        // Without an answer the caller's name has to do, and the whole list is read again. `tap`
        // doesn't swallow the error, so the caller sees it as well.
        error: () => {
          tell(position);
          this.team.positions.reload();
        },
      }),
    );
  }

  private stored(position: Position): Position {
    return this.team.positions.value().find(({ id }) => id === position.id) ?? position;
  }

  /** Memberships hold a position's name. The person's own must be read again when that changes. */
  private refreshHolders({ name }: Position): void {
    // The match is by name, since memberships hold no position id. If the person's own primary or
    // secondary position is 'Wing', renaming or removing 'Wing' causes a new reading.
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
