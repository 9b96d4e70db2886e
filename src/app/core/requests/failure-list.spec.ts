/*
 * Follows the messages of a refused form while a field changes and a second failure arrives.
 */
import { TestBed } from '@angular/core/testing';
import { ControlContainer, FormControl, FormGroup } from '@angular/forms';
import { show, textsOf } from '../../../testing/screen';
import { FailureList } from './failure-list';

it('forgets what the service said about a field once that is changed', () => {
  const form = new FormGroup({ name: new FormControl(''), email: new FormControl('') });
  TestBed.configureTestingModule({ providers: [{ provide: ControlContainer, useValue: { control: form } }] });
  const screen = show(FailureList, { failure: { reason: { name: 'Too long.', email: 'Taken.', team: 'Full.' } } });
  // Only the message for `email` goes. `team` has no control in this form, so nothing can mark it
  // as changed.
  form.patchValue({ email: 'new' });
  TestBed.tick();
  expect(textsOf('li')).toEqual(['Too long.', 'Full.']);

  // A new failure empties the list of changed fields, so `email` gets its message again.
  screen.componentRef.setInput('failure', { reason: { email: 'Taken, too.' } });
  TestBed.tick();
  expect(textsOf('li')).toEqual(['Taken, too.']);
});
