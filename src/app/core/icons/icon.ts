import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  ViewEncapsulation,
  effect,
  inject,
  input,
} from '@angular/core';

const shapes = new Map<Svg, DocumentFragment>();

/** Each icon is parsed only once, since a table shows the same few in every row. */
function shapeOf(svg: Svg): Node {
  const shape = shapes.get(svg) ?? document.createRange().createContextualFragment(svg);
  shapes.set(svg, shape);
  return shape.cloneNode(true);
}

/**
 * An icon that comes with the screen that shows it: `import mail from 'icons/mail.svg'`, a field `icons = { mail }`,
 * and `<mat-icon [svg]="icons.mail" />`.
 */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector -- Material's buttons, menus and fields place it by this name.
  selector: 'mat-icon',
  template: '',
  host: { class: 'mat-icon', role: 'img', '[attr.aria-label]': 'label()', '[attr.aria-hidden]': '!label()' },
  styles: `
    mat-icon {
      display: inline-block;
      width: 24px;
      height: 24px;
      overflow: hidden;
      color: var(--mat-icon-color, inherit);
      fill: currentColor;

      > svg {
        display: block;
        width: 100%;
        height: 100%;
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Icon {
  readonly svg = input.required<Svg>();
  /** The icon's meaning for screen readers. They ignore icons without it. */
  readonly label = input<string>();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect(() => element.replaceChildren(shapeOf(this.svg())));
  }
}
