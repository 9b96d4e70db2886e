/*
 * Shows one comment on an event as a chat row, headed by the name and picture of the member who
 * wrote it.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { readable } from '../../core/text/readable';
import { EventComment } from '../../team/events/event-details';
import { ChatRow } from '../messages/chat-row';

@Component({
  selector: 'qz-activity-log-comment',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ChatRow],
  template: `
    <qz-chat-row [heading]="member().player_name" [picture]="member().avatar_file_path" [time]="time()">
      {{ readable(comment().value) }}
    </qz-chat-row>
  `,
})
export class ActivityLogComment {
  readonly comment = input.required<EventComment>();
  /**
   * Comes from the feed, which has already turned the comment's `created_at` into milliseconds.
   */
  readonly time = input.required<number>();

  protected readonly readable = readable;
  /**
   * Without a member this is an empty object, so name and picture are undefined and the template
   * needs no check.
   */
  protected readonly member = computed((): Partial<EventComment['member']> => this.comment().member ?? {});
}
