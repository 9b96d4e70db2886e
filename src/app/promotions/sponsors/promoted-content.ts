/*
 * Shows a card for one ad and opens the ad's modal from the title. On init, the teams' countries
 * go to the repository, and its answer stays for the component's life. Without an ad, the template
 * renders nothing.
 */
import { ChangeDetectionStrategy, Component, OnInit, inject, input } from '@angular/core';
import { injectOpenDialog } from '../../core/dialogs/dialog';
import { Team, countryName } from '../../team/team';
import { AdPicture } from './ad-picture';
import { PromotedContentAd } from './promoted-content-ads';
import { PromotedContentModal } from './promoted-content-modal';
import { PromotedContentRepository } from './promoted-content-repository';

/** A sponsor's card. It chooses its ad once, so it must be created after the teams are known. */
@Component({
  selector: 'qz-promoted-content',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AdPicture],
  host: { class: 'not-printed' },
  template: `
    @if (promotedContent; as ad) {
      <aside class="card flush" aria-label="Sponsor">
        <qz-ad-picture [ad]="ad" />
        <div class="words">
          <h2>
            <button type="button" aria-haspopup="dialog" (click)="openPromotedContentModal(ad)">{{ ad.title }}</button>
          </h2>
          <p class="hint">{{ ad.short_copy }}</p>
        </div>
      </aside>
    }
  `,
  styleUrl: './promoted-content.scss',
})
export class PromotedContent implements OnInit {
  readonly teams = input.required<readonly Partial<Pick<Team, 'country'>>[]>();

  private readonly repository = inject(PromotedContentRepository);
  private readonly openDialog = injectOpenDialog();
  /**
   * A plain field is enough despite OnPush, because it is set in ngOnInit, before the first
   * rendering, and not changed afterwards.
   */
  protected promotedContent: PromotedContentAd | undefined;

  /**
   * This can't move to the constructor, since a required input has no value there yet. Later
   * changes of the teams don't pick another ad.
   */
  ngOnInit(): void {
    // With no teams the list is empty, and only ads without a country list can be picked.
    const countries = this.teams().map(({ country }) => countryName(country));
    this.promotedContent = this.repository.getRandomPromotedContent(countries);
  }

  protected openPromotedContentModal(ad: PromotedContentAd): void {
    this.openDialog(PromotedContentModal, {
      data: ad,
      closedBy: ['escape', 'outside', 'leaving'],
      size: 'full-screen-when-narrow',
      width: '920px',
      maxWidth: '100vw',
    });
  }
}
