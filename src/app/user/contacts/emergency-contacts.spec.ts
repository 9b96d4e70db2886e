/*
 * Plays whole visits to the form for emergency contacts against a network that the test answers by
 * hand. It checks the order of the requests, what they contain, and what the page shows after
 * refusals, lost answers and "Cancel".
 */
import { TestBed } from '@angular/core/testing';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { control, field, fill, press, show, textOf, textsOf } from '../../../testing/screen';
import { EmergencyContacts } from './emergency-contacts';

const CONTACTS = 'identity/self/emergency-contacts';
/**
 * `unknown` is a field that the form doesn't have. It has to survive an edit.
 */
const [ann, ben, cat] = ['Ann', 'Ben', 'Cat'].map((name, index) => ({
  id: index + 1,
  name,
  telephone: '555',
  relationship: 'Friend',
  unknown: name,
}));
const rowOf = (name: string) => document.querySelector(`[role=group][aria-label=${name}]`) as HTMLElement;

beforeEach(() => {
  TestBed.configureTestingModule({ providers: provideService() });
  show(EmergencyContacts);
});

it('deletes first, then stores what changed, and keeps what failed for another try', () => {
  answer(`GET ${CONTACTS}`, [ann, ben, cat]);
  press('Edit');
  for (const name of ['Dan', 'Eve']) {
    for (const label of ['Name', 'Telephone', 'Relationship']) {
      expect(control('Add').disabled).toBe(true);
      fill(label, name);
    }
    press('Add');
  }
  // Ann is stored, so removing her takes a request. Eve was only typed in, and just disappears.
  for (const name of ['Ann', 'Eve']) press('Remove', rowOf(name));
  fill('Telephone', '777', rowOf('Ben'));
  press('Save');

  const deletion = sent(`DELETE ${CONTACTS}/1`);
  // The changes to Ben and Dan have to wait until the deletion is answered.
  expect(allSent()).toEqual([]);
  refuse(deletion, 400, 'Ann stays.');
  // Before an edit is sent, the contacts are read again. Ben's relationship has changed there
  // meanwhile, and that change is kept, as only his telephone was edited here.
  answer(`GET ${CONTACTS}`, [{ ...ben, relationship: 'Uncle' }]);
  expect(answer(`POST ${CONTACTS}/2`, { ...ben, telephone: '777' })).toEqual({
    ...ben,
    relationship: 'Uncle',
    telephone: '777',
    isDirty: true,
  });
  refuse(`POST ${CONTACTS}`, 400, 'Not Dan.');
  // In the order of the list, not of the refusals: Ann was refused first, but was put back at the
  // end.
  expect(textsOf('.failures li')).toEqual(['Not Dan.', '400', 'Ann stays.', '400']);

  press('Save');
  const dan = { name: 'Dan', telephone: 'Dan', relationship: 'Dan' };
  expect(answer(`POST ${CONTACTS}`, { ...dan, id: 4 })).toEqual({ ...dan, isDirty: true });
  // Ann's deletion isn't repeated, and Ben is already stored.
  expect(allSent()).toEqual([]);
  // The selector leaves out the last cell of each row.
  expect(textsOf('tbody :not(tr, :last-child)')).toEqual(['Ben', '777', 'Cat', '555', 'Dan', 'Dan', 'Ann', '555']);
});

it('takes a typed contact along with "Save", and stays open on half of one', () => {
  answer(`GET ${CONTACTS}`, []);
  press('Add');
  fill('Name', 'Dan');
  press('Save');
  // The half-filled contact isn't sent. The focus goes to the first field that is missing.
  expect(textsOf('mat-error')).toEqual(['Telephone is required.', 'Relationship is required.']);
  expect(document.activeElement).toBe(field('Telephone'));
  for (const label of ['Telephone', 'Relationship']) fill(label, 'Dan');
  press('Save');
  expect(answer(`POST ${CONTACTS}`, { ...ann, name: 'Dan' })).toMatchObject({ name: 'Dan' });
  // The row shows what the service answered, 555 and Friend, not what was typed.
  expect(textsOf('tbody tr > *')).toEqual(['Dan', '555', 'Friend']);
});

// Saving again reads once to look for the lost contact and once to renew the list. After a
// removal, only the second of these is needed.
it.each([
  ['saved again', 2],
  ['removed', 1],
])('shows a contact once that was stored although its answer got lost, when it is %s', (change, reads) => {
  answer(`GET ${CONTACTS}`, []);
  press('Add');
  for (const label of ['Name', 'Telephone', 'Relationship']) fill(label, 'Dan');
  press('Save');
  // This answer leaves open whether the contact was stored.
  refuse(`POST ${CONTACTS}`, 504);
  if (change === 'removed') press('Remove');
  press('Save');
  for (let read = 0; read < reads; read++) {
    answer(`GET ${CONTACTS}`, [{ id: 4, name: 'Dan', telephone: 'Dan', relationship: 'Dan' }]);
  }
  expect(allSent()).toEqual([]);
  expect(textsOf('tbody tr > *')).toEqual(['Dan', 'Dan', 'Dan']);
});

it('never shows a list that failed as empty, and forgets removals with "Cancel"', () => {
  refuse(`GET ${CONTACTS}`);
  expect(textOf()).not.toContain('No Emergency Contacts');
  press('Try again');
  answer(`GET ${CONTACTS}`, [ann]);
  for (const name of ['Edit', 'Remove', 'Cancel']) press(name);
  answer(`GET ${CONTACTS}`, [ann]);
  for (const name of ['Edit', 'Save']) press(name);
  // "Cancel" has dropped Ann's deletion and read the list again, so this "Save" has nothing to
  // send.
  expect(allSent()).toEqual([]);
  expect(textsOf('tbody tr > *')).toEqual(['Ann', '555', 'Friend']);
});
