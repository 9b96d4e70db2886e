import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';

/** A person's picture, or else the first two letters of their name. `--avatar-size` sets its size. */
@Component({
  selector: 'qz-avatar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (shown(); as path) {
      <img [src]="path" alt="User Avatar" loading="lazy" (error)="shown.set(null)" />
    } @else {
      <span role="img" aria-label="User Avatar">{{ letters() }}</span>
    }
  `,
  styles: `
    :host {
      --size: var(--avatar-size, 40px);
      display: inline-grid;
      flex: none;
      place-items: center;
      width: var(--size);
      height: var(--size);
      overflow: hidden;
      border-radius: 50%;
      background: var(--mat-sys-secondary-container);
      color: var(--mat-sys-on-secondary-container);
      font-size: calc(var(--size) * 0.36);
      font-weight: 600;
      line-height: 1;
      vertical-align: middle;
    }

    img {
      width: var(--size);
      height: var(--size);
      object-fit: cover;
    }
  `,
})
export class Avatar {
  readonly path = input<string | null>();
  readonly name = input.required<string | null | undefined>();
  /** Shown if there is no name either. */
  readonly withoutName = input('');

  protected readonly shown = linkedSignal(this.path);
  protected readonly letters = computed(() => [...(this.name() ?? '')].slice(0, 2).join('') || this.withoutName());
}
