import { inject, signal } from '@angular/core';
import { Observable, of, switchMap, tap } from 'rxjs';
import { ApplicationEvents } from '../core/events/application-events';
import { RecordSaver } from '../core/saved-fields/record-saver';
import { Membership } from '../team/members/membership';
import { MembershipRepository } from '../team/members/membership-repository';
import { isInactive } from '../team/members/membership-statuses';

/** A member on the open roster: one record for their row, their details and their notes. */
export class RosterMember {
  private readonly repository = inject(MembershipRepository);
  private readonly events = inject(ApplicationEvents);

  readonly id: number;
  readonly saver: RecordSaver<Membership>;
  /** The id of the element that says why something in the row wasn't saved. */
  readonly reasonId: string;
  /** What is open in the row stays open while the table sorts, pages and saves. */
  readonly showsHiddenColumns = signal(false);
  readonly showsDetails = signal(false);

  constructor(
    readonly team: string,
    stored: Membership,
  ) {
    this.id = stored.id;
    this.reasonId = `not-saved-${stored.id}`;
    this.saver = new RecordSaver(stored, {
      save: (membership) => this.save(membership),
      reload: () => this.repository.get(team, this.id),
      name: () => this.details(),
    });
  }

  /** For `aria-describedby`: leads screen readers from a refused field to the reason. */
  reasonOf(field: keyof Membership): string | null {
    return this.saver.isRefused(field) ? this.reasonId : null;
  }

  isInactive(): boolean {
    return isInactive(this.saver.stored());
  }

  name(): string {
    return this.saver.record().player_name || 'N/A';
  }

  /** What couldn't be saved, for notices. */
  details(): string {
    return `${this.name()}’s details`;
  }

  /** Reads the whole record, of which lists contain only a part. If the member is saved meanwhile, it reads again. */
  load(): Observable<void> {
    const before = this.saver.stored();
    return this.repository
      .get(this.team, this.id)
      .pipe(
        switchMap((membership) => (this.saver.stored() === before ? of(this.saver.take(membership)) : this.load())),
      );
  }

  reload(): void {
    this.load().subscribe({ error: () => undefined });
  }

  takeListed(membership: Membership): void {
    const held = this.saver.stored();
    if (membership.version <= held.version) return;
    if (held.users) this.reload();
    else this.saver.take(membership);
  }

  private save(membership: Membership): Observable<Membership> {
    const { type } = this.saver.stored();
    // The service has always been sent this flag with a member of the roster.
    const sent = { ...membership, saving: true };
    return this.repository.save(this.team, sent).pipe(
      tap((stored) => {
        if (stored.type !== type) this.events.announce('qz.team.membership.changedType', this.team);
      }),
    );
  }
}
