/*
 * Lays out the profile page as a heading, the profile card and the emergency contacts, and passes
 * neither of the two any data.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import person from 'icons/person.svg';
import { Icon } from '../../core/icons/icon';
import { EmergencyContacts } from '../contacts/emergency-contacts';
import { ProfileCard } from './profile-card';

@Component({
  selector: 'qz-profile-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EmergencyContacts, Icon, ProfileCard],
  host: { class: 'page narrow stack' },
  template: `
    <h1 class="with-icon"><mat-icon [svg]="icons.person" />Profile</h1>
    <qz-profile-card />
    <qz-emergency-contacts />
  `,
})
export class ProfilePage {
  /**
   * A template reads the members of its class, not the imports, so the picture is kept in one.
   */
  protected readonly icons = { person };
}
