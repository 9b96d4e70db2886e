/*
 * Checks how a draft lays its edits over a stored record, without drawing a component. The record
 * is a plain signal, so a test can replace it halfway, as a reload would, and then look at the
 * merged result. Some tests call `send` by hand to play a save whose answer never arrived.
 */
import { signal } from '@angular/core';
import { aMember } from '../../../testing/team';
import { MembershipDraft } from './membership-draft';

describe('MembershipDraft', () => {
  const home = { id: 1, name: 'Home', number: '555 0100' };
  const aDraft = () =>
    new MembershipDraft(
      signal(aMember(1, 'Pat', { telephones: [home], users: [{ id: 1, email: 'p@x.org', dob_string: '11/30/1991' }] })),
    );

  const [format, year] = [/^Invalid Date/, /^Please choose a year/];
  // The edges are 1899 and next year, both refused, and the last day of this year, which passes.
  // The year is computed so that these rows don't age. A valid date has no message, which the `??
  // ''` below turns into a match for the empty pattern.
  it.each([
    ['2/3/2001', format],
    ['02/30/2001', format],
    ['13/01/2001', format],
    ['12/31/1899', year],
    [`01/01/${new Date().getFullYear() + 1}`, year],
    [`12/31/${new Date().getFullYear()}`, /^$/],
    ['02/29/2000', /^$/],
  ])('checks the birthday %s, and keeps it as typed', (text, message) => {
    const draft = aDraft();
    draft.typeBirthday(text);
    expect(draft.record().invalidDateMessage ?? '').toMatch(message);
    expect(draft.record().dob_string).toBe(text);
  });

  it("fills an emptied birthday with the account's", () => {
    const draft = aDraft();
    draft.typeBirthday('');
    expect(draft.record()).toMatchObject({ dob_string: '11/30/1991', invalidDate: false });
  });

  it('names stored entries as deleted, until the same is entered again', () => {
    const draft = aDraft();
    const lists = () => [draft.record().telephones, draft.record().deleted_telephones];
    draft.remove('telephones', 0);
    draft.add('telephones', { name: 'Work', number: '555 0100' }, ['name', 'number']);
    // "Work" shares the number but not the name, so the removed entry isn't brought back.
    expect(lists()).toEqual([[{ name: 'Work', number: '555 0100' }], [home]]);
    draft.remove('telephones', 0);
    draft.add('telephones', { name: 'Home', number: '555 0100' }, ['name', 'number']);
    // The entry that returns has its old id 1 again, so it's stored as the same telephone, not as
    // a second one.
    expect(lists()).toEqual([[home], []]);
  });

  it('lies over what others have stored meanwhile, entry by entry', () => {
    const [work, car, beach] = [2, 3, 4].map((id) => ({ id, name: `Phone ${id}`, number: '555 0100' }));
    const stored = signal(aMember(1, 'Pat', { telephones: [home, work, car] }));
    const draft = new MembershipDraft(stored);
    draft.change('telephones', 0, { number: '555 0199' });
    draft.remove('telephones', 2);
    draft.add('telephones', { name: 'Mine' });
    stored.set(aMember(1, 'Pat', { telephones: [home, { ...work, number: '555 0111' }, car, beach] }));
    // Stored entries come first in their stored order, then new ones. The draft wins for `home`,
    // the newer record wins for `work`, `car` stays removed, and `beach` appears although the
    // draft never saw it.
    expect(draft.entries('telephones')).toEqual([
      { ...home, number: '555 0199' },
      { ...work, number: '555 0111' },
      beach,
      { name: 'Mine' },
    ]);
  });

  it('adds an entry that equals a stored one, but only once when the answers to its saves are lost', () => {
    const draft = aDraft();
    const again = { name: 'Home', number: '555 0100' };
    draft.add('telephones', again);
    // The first send remembers the record it was laid over. Id 1 was in it already, so it can't be
    // the typed entry's saved twin.
    expect(draft.send(draft.stored()).telephones).toEqual([home, again]);
    const after = aMember(1, 'Pat', { telephones: [home, { ...home, id: 2 }] });
    expect(draft.send(after).telephones).toEqual(after.telephones);
    // Sending again gives the same result, because the remembered record is still the first one:
    // id 2 counts as newly arrived each time.
    expect(draft.send(after).telephones).toEqual(after.telephones);
  });
});
