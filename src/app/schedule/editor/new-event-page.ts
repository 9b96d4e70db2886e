/*
 * Creates an event: a draft is started from the values `newEvent` gives for the team, and the
 * shared form shows and saves it. This page's buttons cancel or create, without notifying the
 * team.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Transition } from '@uirouter/angular';
import { TeamStore } from '../../team/team-store';
import { newEvent } from '../new-event';
import { EventDraft } from './event-draft';
import { EventForm } from './event-form';

@Component({
  selector: 'qz-new-event-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventForm, MatButton],
  template: `
    <qz-event-form #form [draft]="draft">
      <button matButton type="button" [disabled]="form.saving()" (click)="form.cancel()">Cancel</button>
      <button matButton="filled" type="button" [disabled]="form.saving()" (click)="form.saveEvent(false)">
        Create Event
      </button>
    </qz-event-form>
  `,
})
export class NewEventPage {
  /**
   * The title follows the spread, so the one from the transition wins over any that `newEvent`
   * sets.
   */
  protected readonly draft = new EventDraft({
    ...newEvent(inject(TeamStore).team()),
    title: inject(Transition).params()['title'] ?? '',
  });
}
