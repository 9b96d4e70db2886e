/*
 * Checks against a real form group that an edit removes a field's line and a new failure brings it
 * back.
 */
import { TestBed } from '@angular/core/testing';
import { ControlContainer, FormControl, FormGroup } from '@angular/forms';
import { show, textsOf } from '../../../testing/screen';
import { Failure } from '../failures/failure';
import { FailureList } from './failure-list';

it('forgets what the service said about a field once that is changed', () => {
  const form = new FormGroup({ name: new FormControl(''), email: new FormControl('') });
  TestBed.configureTestingModule({ providers: [{ provide: ControlContainer, useValue: { control: form } }] });
  const about = (fields: Record<string, string>) => new Failure('refused', 422, undefined, fields);
  const screen = show(FailureList, { failure: about({ name: 'Too long.', email: 'Taken.', team: 'Full.' }) });
  // Only the control of email emits. No control exists for team, so no edit can remove its line.
  form.patchValue({ email: 'new' });
  TestBed.tick();
  expect(textsOf('li')).toEqual(['Too long.', 'Full.']);

  // Email was changed before, but that counted for the last failure only.
  screen.componentRef.setInput('failure', about({ email: 'Taken, too.' }));
  TestBed.tick();
  expect(textsOf('li')).toEqual(['Taken, too.']);
});
