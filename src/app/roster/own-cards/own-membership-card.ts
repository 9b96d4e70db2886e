/*
 * Switches one membership between a summary, the fields and the picture editor. The draft and the
 * picture hold unsaved changes over the membership, and the summary reads the draft too, so edits
 * stay visible while they are being saved. A successful save drops them, and a failed one opens
 * the fields again with them. Saving, rereading and removing all begin in `start`, which clears
 * earlier failures first.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { ConfirmationModalService } from '../../core/dialogs/confirmation-modal-service';
import { isStillAt } from '../../core/fields/lost-focus';
import { Busy } from '../../core/loading/busy';
import { injectStillSaving } from '../../core/loading/still-saving';
import { Avatar } from '../../core/pictures/avatar';
import { PictureEditor } from '../../core/pictures/picture-editor';
import { FormTask, formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { Membership } from '../../team/members/membership';
import { TeamStore } from '../../team/team-store';
import { CardPicture } from './card-picture';
import { MembershipDraft } from './membership-draft';
import { OwnMembershipFields } from './own-membership-fields';
import { OwnMembershipSummary } from './own-membership-summary';
import { OwnMemberships } from './own-memberships';

/** One of the signed-in person's places on the team: to look at, to edit, and to give up. */
@Component({
  selector: 'qz-own-membership-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Avatar, Busy, FailureList, MatButton, OwnMembershipFields, OwnMembershipSummary, PictureEditor],
  host: {
    class: 'card',
    role: 'region',
    tabindex: '-1',
    '[attr.aria-label]': 'membership().player_name',
    '[class.editing]': 'isEditing()',
    '[class.ng-dirty]': 'draft.isChanged()',
  },
  template: `
    <qz-failure-list [failure]="failure()" withStatus />
    <div class="picture">
      <qz-avatar [path]="picture.shown()" [name]="draft.record().player_name" />
      @if (isEditing()) {
        <button
          matButton="tonal"
          type="button"
          [disabled]="picture.isBeingRead()"
          (click)="showsImageEditor.set(!showsImageEditor())"
        >
          {{ showsImageEditor() ? 'Use Selected Image' : 'Open Image Editor' }}
        </button>
      }
    </div>
    @if (isEditing()) {
      <div class="editor">
        <qz-picture-editor [picture]="picture" [isOpen]="showsImageEditor()" />
        @if (!showsImageEditor()) {
          <qz-own-membership-fields [draft]="draft" />
        }
      </div>
    } @else {
      <qz-own-membership-summary [membership]="draft.record()" />
    }
    <div class="actions">
      @if (!isEditing()) {
        @if (isBusy()) {
          <qz-busy />
        }
        <button matButton type="button" [disabled]="isBusy()" (click)="confirmDeleteMembership()">
          {{ team.memberships().length > 1 ? 'Remove Player' : 'Leave Team' }}
        </button>
        <button matButton="filled" type="button" [disabled]="isBusy()" (click)="show('fields')">Edit</button>
      } @else if (showsImageEditor()) {
        <button matButton type="button" (click)="picture.resetProfileImage(); show('fields')">Cancel</button>
        <button matButton="filled" type="button" [disabled]="picture.isBeingRead()" (click)="show('fields')">
          Use Selected Image
        </button>
      } @else {
        <button matButton type="button" (click)="cancelMember()">Cancel</button>
        <button matButton="filled" type="button" (click)="saveMember()">Save</button>
      }
    </div>
  `,
  styleUrl: './own-membership-card.scss',
})
export class OwnMembershipCard {
  readonly membership = input.required<Membership>();

  private readonly confirmations = inject(ConfirmationModalService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly own = inject(OwnMemberships);
  /**
   * Undefined while the summary or the picture editor is shown, since the fields aren't drawn
   * then.
   */
  private readonly fields = viewChild(OwnMembershipFields);

  protected readonly team = inject(TeamStore);
  /**
   * Gets the input's signal, not its value: a required input can't be read yet while the class is
   * being constructed. It also lets a newer record show through beneath the edits.
   */
  protected readonly draft = new MembershipDraft(this.membership);
  protected readonly picture = new CardPicture(this.membership);
  protected readonly isEditing = signal(false);
  /**
   * Counts only while `isEditing` is true. The two signals together give three views: summary,
   * fields and picture editor.
   */
  protected readonly showsImageEditor = signal(false);

  private readonly saving = formTask(
    'Your card',
    'saved',
    () => this.own.save(this.membership(), this.draft, this.picture),
    {
      // Until here the summary has shown the draft. The edits may go now because the save has
      // succeeded.
      done: () => this.dropEdits(),
      failed: ({ fields }) => {
        // A failure that names the avatar puts the stored picture back. The other edits stay in
        // the draft.
        if (fields['avatar']) this.picture.resetProfileImage();
        // `show` takes the focus and scrolls. If the person has gone elsewhere in the meantime,
        // the fields open without pulling them back.
        if (isStillAt(this.element)) this.show('fields');
        else this.isEditing.set(true);
      },
    },
  );
  private readonly rereading = formTask('Your card', 'loaded', () => this.own.reread(this.membership()));
  private readonly removal = formTask('You', 'removed from the team', () => this.own.remove(this.membership()));
  private readonly tasks = [this.saving, this.rereading, this.removal];

  private readonly isStillSaving = injectStillSaving();

  /**
   * Rereading isn't included, so "Edit" works while it runs. What is typed then lies over the
   * record that arrives.
   */
  protected readonly isBusy = computed(() => this.isStillSaving() || this.saving.running() || this.removal.running());
  /**
   * The first failure in the order of `tasks`, or null. As `start` clears all three, an old one
   * can't hide a new one.
   */
  protected readonly failure = computed(() => this.tasks.map(({ failure }) => failure()).find(Boolean) ?? null);

  /** The pressed button disappears, so the card takes the focus, and its top comes into view. */
  protected show(side: 'summary' | 'fields'): void {
    this.isEditing.set(side === 'fields');
    // Leaving the picture editor goes through here too. With 'fields' it closes the editor and
    // keeps the chosen picture in `picture`.
    this.showsImageEditor.set(false);
    // The host's tabindex of -1 makes this focus possible. Scrolling is left to the step below,
    // when the new content has its size.
    this.element.focus({ preventScroll: true });
    const scroll = () => this.element.querySelector('.picture')?.scrollIntoView({ block: 'nearest' });
    // After drawing, because the browser may scroll to keep its place.
    afterNextRender(scroll, { injector: this.injector });
  }

  protected saveMember(): void {
    // Entries still in the lists' input fields go into the draft first. If one is incomplete, the
    // card stays open and nothing is sent. Without this step, a telephone that was typed but not
    // added would be lost.
    if (!this.fields()?.addTyped()) return;
    // Takes the fields away before the save starts, so nobody types into a draft that is being
    // sent.
    this.show('summary');
    this.start(this.saving);
  }

  protected cancelMember(): void {
    this.show('summary');
    // The stored record shows again immediately; the reread then brings what others may have
    // changed.
    this.dropEdits();
    this.start(this.rereading);
  }

  protected confirmDeleteMembership(): void {
    // Someone who may not resign gets an explanation with a single button, and its answer starts
    // nothing.
    if (!this.membership().canResign) {
      const reason = 'You must assign at least one other manager before you leave this team.';
      this.confirmations.openConfirmation('You are the only Manager', reason, 'Close').subscribe();
      return;
    }
    const question = 'Are you sure you want to remove this membership from this team?';
    this.confirmations
      .openConfirmation('Remove Player', question, 'Yes, Remove Membership', 'Cancel')
      .subscribe(() => this.start(this.removal));
  }

  private start(next: FormTask<[]>): void {
    // Clears the failures of all tasks, not just the next one. Otherwise the message of a failed
    // save would still stand above the card after "Cancel".
    for (const { failure } of this.tasks) failure.clear();
    next.run();
  }

  private dropEdits(): void {
    // This also makes the draft forget the record it was first sent over, so the next save
    // compares with a fresh one.
    this.draft.drop();
    this.picture.resetProfileImage();
  }
}
