import { ChangeDetectionStrategy, Component } from '@angular/core';
import { EmergencyContacts } from '../contacts/emergency-contacts';
import { ProfileCard } from './profile-card';

@Component({
  selector: 'qz-profile-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EmergencyContacts, ProfileCard],
  host: { class: 'page stack' },
  template: `
    <h1>Profile</h1>
    <qz-profile-card />
    <qz-emergency-contacts />
  `,
  styles: `
    :host {
      max-width: 880px;
    }
  `,
})
export class ProfilePage {}
