/*
 * Offers links to template files of a schedule, one for each program that has an address. The
 * inputs are turned into `links`, and a click emits the program's type through `taken` while the
 * browser follows the link, so the parent can count the download.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import table from 'icons/table.svg';
import { Icon } from '../../../core/icons/icon';
import { OutsideLinks } from '../../../core/links/outside-links';
import { injectSettings } from '../../../core/settings/settings';
import { ImportEventTemplateType, ImportEventTemplateTypes } from './template-types';

const { EXCEL, NUMBERS, GOOGLE } = ImportEventTemplateTypes;

@Component({
  selector: 'qz-template-links',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatButton],
  hostDirectives: [OutsideLinks],
  host: { class: 'row' },
  template: `
    @for (link of links(); track link.type) {
      <a matButton="outlined" [href]="link.address" [title]="link.title" (click)="taken.emit(link.type)">
        <mat-icon [svg]="icons.table" />{{ link.text }}
      </a>
    }
  `,
})
export class TemplateLinks {
  /** The name of a file that comes with the web site. The other two are addresses, where there are any. */
  readonly excel = input.required<string>();
  readonly numbers = input.required<string>();
  readonly sheets = input.required<string>();
  readonly taken = output<ImportEventTemplateType>();

  private readonly settings = injectSettings();
  /**
   * In the browser this is "/../static". Since nothing lies above the root, it resolves to
   * "/static". The mobile app needs the domain in front.
   */
  private readonly files = `${this.settings.isMobile ? this.settings.domainName : ''}/../static`;

  protected readonly icons = { table };
  /**
   * An empty `numbers` or `sheets` drops its link. Excel's address holds at least the folder, so
   * that link stays in any case.
   */
  protected readonly links = computed(() =>
    [
      { type: EXCEL, text: 'Excel Template', title: 'Excel Template', address: `${this.files}/${this.excel()}` },
      { type: NUMBERS, text: 'Numbers (Mac) Template', title: 'Numbers Template', address: this.numbers() },
      { type: GOOGLE, text: 'Google Sheets Template', title: 'Google Sheets', address: this.sheets() },
    ].filter(({ address }) => address),
  );
}
