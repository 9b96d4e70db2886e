/*
 * Shows one team as a card that opens to its details and an application form. The search area
 * comes in beside the team, because the distance shown is measured from the area's point and in
 * its unit. The form exists only while the card is open: closing removes it, and opening builds a
 * new one that loads again.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { LocationService } from '../../core/places/location-service';
import { OpenTeamRegistrationForm } from '../application/open-team-registration-form';
import { SearchArea } from './discovery-repository';
import { DiscoveryTeam } from './discovery-team';

@Component({
  selector: 'qz-found-team',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [OpenTeamRegistrationForm],
  host: { class: 'card', role: 'listitem' },
  template: `
    <button class="facts plain-button" type="button" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
      <span class="name"><small>Team </small>{{ team().name }} </span>
      <span><small>Activity </small>{{ team().activity }} </span>
      <span><small>City </small>{{ team().city }} </span>
      <span><small>Distance </small>{{ distance() }} </span>
      <span class="apply" [class.away]="isOpen()">Apply</span>
    </button>
    @if (isOpen()) {
      <div class="details">
        <div class="facts">
          <span><small>Ability </small>{{ team().ability }} </span>
          <span><small>Gender </small>{{ team().gender }} </span>
          <span class="information"><small>Information </small>{{ team().description || 'No Information' }}</span>
        </div>
        <qz-open-team-registration-form [teamToken]="team().token" />
      </div>
    }
  `,
  styleUrl: './found-team.scss',
})
export class FoundTeam {
  readonly team = input.required<DiscoveryTeam>();
  /**
   * Must be the area the team was found in, or the distance shown would belong to another search.
   */
  readonly area = input.required<SearchArea>();

  private readonly locations = inject(LocationService);

  protected readonly isOpen = signal(false);
  /**
   * A result of 0, or one that is no number, reads "Nearby", since neither is greater than 0. A
   * result of 3 with the unit km reads "3 km".
   */
  protected readonly distance = computed(() => {
    const [{ lat, lng }, { point, unit }] = [this.team(), this.area()];
    const distance = this.locations.getDistanceBetween([lat, lng], point, unit);
    return Number(distance) > 0 ? `${distance} ${unit}` : 'Nearby';
  });
}
