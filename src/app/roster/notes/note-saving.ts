import { inject } from '@angular/core';
import { map, tap } from 'rxjs';
import { Draft } from '../../core/requests/record-list';
import { Saving } from '../../core/saved-fields/record-saver';
import { Membership, MembershipNote } from '../../team/members/membership';
import { MembershipRepository } from '../../team/members/membership-repository';
import { TeamStore } from '../../team/team-store';
import { RosterStore } from '../roster-store';

export type NoteField = 'public_note' | 'private_note';
export type NoteDraft = Draft<MembershipNote>;

/** The stored note, or an empty one. */
export const noteOf = (membership: Membership, field: NoteField): NoteDraft =>
  membership[field] ?? { text: '', is_private: field === 'private_note' };

/** How to save a note on a member. What is stored also goes into the member's record. */
export function injectNoteSaving(): (id: number, field: NoteField) => Saving<NoteDraft> {
  const repository = inject(MembershipRepository);
  const roster = inject(RosterStore);
  const team = inject(TeamStore);

  return (id, field) => {
    const takeOver = (stored: MembershipNote) => {
      const member = roster.find(id);
      if (member) member.saver.amend((membership) => ({ ...membership, [field]: stored }));
      else team.refreshMemberships();
    };
    return {
      save: (note) =>
        repository
          .notes(team.token, id)
          .save(note, { reload: () => roster.find(id)?.reload() })
          .pipe(tap(takeOver)),
      reload: () =>
        repository.get(team.token, id).pipe(
          tap((membership) => roster.find(id)?.saver.take(membership)),
          map((membership) => noteOf(membership, field)),
        ),
      name: () => `The note on ${roster.find(id)?.name()}`,
      // A getter, because the notes may be there before the roster is.
      get queue() {
        return roster.find(id)?.saver.queue;
      },
    };
  };
}
