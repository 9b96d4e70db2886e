/*
 * Lists the people in the open channel and says of each how long ago they left, or that they are
 * online. The ids come in live for the store's current channel. From each id, participants builds
 * a row out of the profile and the status that ChatPeople has for it, and then sorts the rows.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { fromNow } from '../../core/dates/dates';
import { Loading } from '../../core/loading/loading';
import { ChatPeople } from '../chat-people';
import { readLive } from '../connection/read-live';
import { deviceTime } from '../device-time';
import { FirebaseChatService } from '../firebase-chat-service';
import { ChatStore } from './chat-store';

interface Participant {
  id: string;
  name: string;
  /** How long ago they left; nothing while they are online. */
  left?: string;
}

/**
 * The host scrolls by itself, so it takes the focus to let people scroll it with the keyboard. The
 * list role sits on an inner element because qz-loading is no list item.
 */
@Component({
  selector: 'qz-participant-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading],
  host: { role: 'group', tabindex: '0', 'aria-label': 'Listening' },
  template: `
    <div role="list">
      @for (participant of participants(); track participant.id) {
        <div role="listitem">
          {{ participant.name }}
          <small class="hint" [class.online]="!participant.left">{{ participant.left ?? 'Online' }}</small>
        </div>
      }
    </div>
    <qz-loading [of]="members" what="The people" />
  `,
  styles: `
    :host {
      display: block;
      overflow-y: auto;
      outline-offset: -2px;
    }

    [role='listitem'],
    qz-loading {
      padding: 4px 16px;
      overflow-wrap: anywhere;
    }

    small {
      display: block;
      font: var(--mat-sys-body-small);
    }

    .online {
      color: var(--qz-in);
      font-weight: 600;
    }
  `,
})
export class ParticipantList {
  private readonly chat = inject(FirebaseChatService);
  private readonly people = inject(ChatPeople);
  private readonly store = inject(ChatStore);

  protected readonly members = readLive({
    params: this.store.channel,
    stream: (ref, { key }) => this.chat.getChannelUsers(ref, key),
    defaultValue: [],
  });

  /**
   * An undefined participant becomes an empty array here and so drops out. As flatMap makes a new
   * array, sorting in place leaves the value of members alone. The sort is stable: within each of
   * the two groups, people keep the order of the ids.
   */
  protected readonly participants = computed(() =>
    this.members
      .value()
      .flatMap((id) => this.participant(id) ?? [])
      .sort(sortOnlineUsers),
  );

  private participant(id: string): Participant | undefined {
    const [profile, status] = [this.people.profile(id), this.people.status(id)];
    // Without both records there is no telling the name or whether the person is online, so there
    // is no row yet.
    if (!profile || !status) return undefined;
    // A status without lastOnline leaves this undefined, which the template shows as "Online".
    const left = status.lastOnline ? fromNow(deviceTime(status.lastOnline, this.store.offset.value())) : undefined;
    return { id, name: profile.name || 'Unknown User', left };
  }
}

/** Those who have left come first. */
const sortOnlineUsers = (a: Participant, b: Participant) => Number(!a.left) - Number(!b.left);
