import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { StateService } from '@uirouter/angular';
import { onStepBack } from '../../core/navigation/back-steps';
import { TrainoraContentViewer } from '../frame/trainora-content-viewer';

/** An event's content in place of its page, whose address stays. */
@Component({
  selector: 'qz-event-trainora-playlist',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TrainoraContentViewer],
  template: `<qz-trainora-content-viewer />`,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class EventTrainoraPlaylist {
  constructor() {
    const states = inject(StateService);
    // The history keeps how far the page is scrolled now, and would go back there while the event's cards still load.
    scrollTo(0, 0);
    onStepBack(() => states.go('team.events.show'));
  }
}
