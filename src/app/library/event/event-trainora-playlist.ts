import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { StateService } from '@uirouter/angular';
import { onStepBack } from '../../core/navigation/back-steps';
import { TrainoraContentViewer } from '../frame/trainora-content-viewer';

/** Shows an event's content in place of the event's page. The address stays the same. */
@Component({
  selector: 'qz-event-trainora-playlist',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TrainoraContentViewer],
  host: { class: 'contents' },
  template: `<qz-trainora-content-viewer />`,
})
export class EventTrainoraPlaylist {
  constructor() {
    const states = inject(StateService);
    onStepBack(() => states.go('team.events.show'));
  }
}
