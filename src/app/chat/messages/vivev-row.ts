import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { ChatPeople } from '../chat-people';
import { Vivev } from '../chat-records';
import { ChatRow } from './chat-row';
import { FirebaseChatMessage } from './firebase-chat-message';

/** A message with its sender, whose name and picture fill in when they arrive. */
@Component({
  selector: 'qz-vivev-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ChatRow, FirebaseChatMessage],
  template: `
    <qz-chat-row [heading]="sender()?.name" [picture]="sender()?.avatar_url" [time]="time()">
      <div qzFirebaseChatMessage [content]="vivev().message" (pictureLoaded)="pictureLoaded.emit()"></div>
    </qz-chat-row>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class VivevRow {
  readonly vivev = input.required<Vivev>();
  readonly time = input<number>();
  readonly pictureLoaded = output();

  private readonly people = inject(ChatPeople);
  protected readonly sender = computed(() => this.people.profile(this.vivev().user_id));
}
