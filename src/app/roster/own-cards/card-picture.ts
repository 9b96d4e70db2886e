import { Signal, computed } from '@angular/core';
import { PictureChoice } from '../../core/pictures/picture-choice';
import { Membership } from '../membership';

/** What a save does to a membership's own picture: stores this one, leaves none, or keeps it. */
export type PictureChange = Blob | 'remove' | 'keep';

/** The picture on a person's own card. Without one of its own, a membership shows that of its main account. */
export class CardPicture extends PictureChoice {
  private readonly own = computed(() => (this.isRemoved() ? '' : this.stored().avatar_file_path));
  private readonly ofAccount = computed(() => this.stored().users?.at(0)?.avatar_file_path);

  readonly shown = computed(() => this.cropped() || this.own() || this.ofAccount());

  constructor(private readonly stored: Signal<Membership>) {
    super();
  }

  change(): PictureChange {
    return this.croppedFile() ?? (this.own() && this.own() !== this.ofAccount() ? 'keep' : 'remove');
  }
}
