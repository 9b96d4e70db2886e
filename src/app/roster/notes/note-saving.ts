import { inject } from '@angular/core';
import { map, merge, tap } from 'rxjs';
import { Failure } from '../../core/failures/failure';
import { Draft } from '../../core/requests/record-list';
import { Server } from '../../core/requests/server';
import { Saving } from '../../core/saved-fields/record-saver';
import { appLeft } from '../../core/saving/app-left';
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
  const server = inject(Server);
  const team = inject(TeamStore);

  return (id, field) => {
    const takeOver = (stored: NoteDraft) => {
      const member = roster.find(id);
      if (member) member.saver.amend((membership) => ({ ...membership, [field]: stored }));
      else team.refreshMemberships();
    };
    const send = (note: NoteDraft) =>
      repository
        .notes(team.token, id)
        .save(note, { reload: () => roster.find(id)?.reload() })
        .pipe(tap(takeOver));
    /** If there is a first note by now, this fails as the change of an older note does. */
    const create = (edited: NoteDraft, opened: NoteDraft) => {
      const read = repository.get(team.token, id).pipe(
        tap((membership) => {
          if (membership[field]?.id) throw new Failure('refused', 409, 'It was changed meanwhile.');
        }),
      );
      const newest = merge(appLeft(), read).pipe(map(() => opened));
      return server.mergeAndSave(`${field} ${id}`, { opened, edited }, newest, send);
    };
    return {
      save: (note, before) => (note.id ? send(note) : create(note, before)),
      // Only this note: someone may be writing the other one, and hasn't seen what is stored there.
      reload: () =>
        repository.get(team.token, id).pipe(
          map((membership) => noteOf(membership, field)),
          tap(takeOver),
        ),
      name: () => `The note on ${roster.find(id)?.name()}`,
      // A getter, because the notes may be there before the roster is.
      get queue() {
        return roster.find(id)?.saver.queue;
      },
    };
  };
}
