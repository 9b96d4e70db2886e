import { Signal, computed } from '@angular/core';
import { PictureChoice } from '../../core/pictures/picture-choice';
import { Membership } from '../../team/members/membership';

/** What a save does to a membership's own picture: store this one, remove it, or keep it. */
export type PictureChange = Blob | 'remove' | 'keep';

/** The picture on a person's own card. Without one of its own, a membership shows that of its main account. */
export class CardPicture extends PictureChoice {
  readonly shown = computed(() => this.cropped() || this.own(this.stored()) || ofAccount(this.stored()));

  constructor(private readonly stored: Signal<Membership>) {
    super();
  }

  /** What to do, given the record as it is stored now. */
  change(stored: Membership): PictureChange {
    const own = this.own(stored);
    return this.croppedFile() ?? (own && own !== ofAccount(stored) ? 'keep' : 'remove');
  }

  private own({ avatar_file_path }: Membership): string | null | undefined {
    return this.isRemoved() ? '' : avatar_file_path;
  }
}

const ofAccount = ({ users }: Membership): string | undefined => users?.at(0)?.avatar_file_path;
