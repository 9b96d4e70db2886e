/*
 * Builds the link under which people apply to join the open team and offers it in two ways: a
 * read-only field with a copy button, and plain text in which one click selects the whole link.
 * Both read the same string, which is put together once when the component is created.
 */
import { CdkCopyToClipboard } from '@angular/cdk/clipboard';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { FormFields } from '../../core/fields/form-fields';
import { segment } from '../../core/requests/api';
import { injectSettings } from '../../core/settings/settings';
import { TeamStore } from '../../team/team-store';

/** The address at which people apply to join the team. */
@Component({
  selector: 'qz-open-team-link',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CdkCopyToClipboard, FormFields, MatButton],
  host: { class: 'stack' },
  template: `
    <p>Share this link to have users sign up for your team! You will be asked to approve all requests.</p>
    <div class="row wide-only">
      <mat-form-field>
        <input
          #link
          matInput
          readonly
          aria-label="Link to join the team"
          [value]="openTeamURL"
          (click)="link.select()"
        />
      </mat-form-field>
      <button matButton="tonal" type="button" title="Click to Copy" [cdkCopyToClipboard]="openTeamURL">Copy</button>
    </div>
    <p class="address narrow-only">{{ openTeamURL }}</p>
  `,
  styles: `
    mat-form-field {
      flex: 1;
    }

    .address {
      padding: 12px 16px;
      border-radius: 8px;
      background: var(--mat-sys-surface-container-low);
      overflow-wrap: anywhere;
      user-select: all;
    }
  `,
})
export class OpenTeamLink {
  /**
   * An empty domain name counts as none, and the origin of the current page takes its place. The
   * path below starts with a slash, so this part must not end in one.
   */
  private readonly site = injectSettings().domainName || location.origin;

  /**
   * The token is read once, so an instance keeps its link even if another team is opened later.
   */
  protected readonly openTeamURL = `${this.site}/teams/${segment(inject(TeamStore).token)}/open`;
}
