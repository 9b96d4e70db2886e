/*
 * Lists an event's media and plans beside the playlist and switches between them. It reads nothing
 * itself: the title and both lists are the state parameters that EventTrainoraContent filled in
 * when it opened the playlist.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { StateService } from '@uirouter/angular';
import { injectCurrentParams } from '../../core/navigation/current-state';
import { Entries } from '../entries/entries';
import { TitleBar } from '../frame/title-bar';

/**
 * Picking passes only the new item. The title and the lists rely on UI-Router's go, which by
 * default inherits current parameters of a shared parent state.
 */
@Component({
  selector: 'qz-event-trainora-playlist-side-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Entries, TitleBar],
  template: `
    <qz-title-bar [heading]="params().eventTitle" (back)="states.go('team.events.show')" />
    <qz-entries
      kind="mediaItem"
      [items]="params().mediaItems"
      [current]="params().mediaItem"
      (picked)="states.go('trainoraPlaylist.mediaItem', { mediaItem: $event })"
    />
    <qz-entries
      kind="practicePlan"
      [items]="params().practicePlans"
      [current]="params().practicePlan"
      (picked)="states.go('trainoraPlaylist.practicePlan', { practicePlan: $event })"
    />
  `,
  styleUrl: '../frame/pane.scss',
})
export class EventTrainoraPlaylistSideMenu {
  protected readonly states = inject(StateService);
  protected readonly params = injectCurrentParams();
}
