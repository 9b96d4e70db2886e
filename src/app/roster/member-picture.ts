import { Component, computed, input } from '@angular/core';

/** A member's picture, or the first two letters of their name in its place. */
@Component({
  selector: 'qz-member-picture',
  template: `
    @if (path()) {
      <img [src]="path()" alt="User Avatar" width="50" height="50" loading="lazy" />
    } @else {
      <span class="img-placeholder" role="img" aria-label="User Avatar">{{ letters() }}</span>
    }
  `,
  styles: `
    :host {
      flex: none;
    }

    img,
    .img-placeholder {
      display: flex;
      align-items: center;
      justify-content: center;
      width: 50px;
      height: 50px;
      border-radius: 25px;
      background: var(--mat-sys-secondary-container);
      color: var(--mat-sys-on-secondary-container);
      font-weight: 600;
      object-fit: cover;
    }
  `,
})
export class MemberPicture {
  readonly path = input<string | null>();
  readonly name = input.required<string>();
  /** Stands where the name is empty too. */
  readonly withoutName = input('');

  protected readonly letters = computed(() => [...this.name()].slice(0, 2).join('') || this.withoutName());
}
