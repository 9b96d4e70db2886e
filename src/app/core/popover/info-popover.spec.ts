/*
 * Opens the popover with its button and closes it with a click elsewhere.
 */
import { TestBed } from '@angular/core/testing';
import { InfoPopover } from './info-popover';

it('explains itself when pressed, until something else is', async () => {
  const screen = TestBed.createComponent(InfoPopover);
  document.body.append(screen.nativeElement);
  screen.componentRef.setInput('icon', 'close');
  screen.componentRef.setInput('message', 'Added to what the member pays.');
  await screen.whenStable();
  // The CDK renders the message in a container outside the component, so the whole document is
  // searched. Before the first opening there may be no container, which counts as no text.
  const shown = () => document.querySelector('.cdk-overlay-container')?.textContent.trim() ?? '';
  expect(shown()).toBe('');
  screen.nativeElement.querySelector('button').click();
  await screen.whenStable();
  expect(shown()).toBe('Added to what the member pays.');
  document.body.click();
  await screen.whenStable();
  expect(shown()).toBe('');
});
