/*
 * Draws a button with the person's picture, name and warning, and below it a list of account links
 * that is in the page only while the button is switched on. The click flips one signal, from which
 * the template derives `aria-expanded`, the direction of the arrow and the list itself. Where the
 * record has gaps, an icon replaces the picture and the email replaces the name. The warning comes
 * twice, so that someone who is not verified sees it with the list closed too. Change Password has
 * `reload`, because the router otherwise ignores a link to the state that is already open.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import accountCircle from 'icons/account_circle.svg';
import keyboardArrowDown from 'icons/keyboard_arrow_down.svg';
import keyboardArrowUp from 'icons/keyboard_arrow_up.svg';
import warning from 'icons/warning.svg';
import { Icon } from '../../core/icons/icon';
import { Avatar } from '../../core/pictures/avatar';
import { CurrentUser } from '../../identity/current-user';
import { AppVersion } from './app-version';
import { CurrentPlace } from './current-place';
import { openUntilNextMove } from './open-until-next-move';

/** Who is signed in, and what they can do with their account. */
@Component({
  selector: 'qz-user-profile-options',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AppVersion, Avatar, CurrentPlace, Icon, UIRouterModule],
  template: `
    <button
      class="person"
      type="button"
      [attr.aria-expanded]="showProfileOptions()"
      (click)="showProfileOptions.set(!showProfileOptions())"
    >
      @if (user().avatar_file_path; as picture) {
        <qz-avatar aria-hidden="true" [path]="picture" [name]="user().name" />
      } @else {
        <mat-icon class="nobody" [svg]="icons.accountCircle" />
      }
      <span class="text">{{ user().name || user().email }}</span>
      @if (!user().is_activated) {
        <mat-icon class="warning" [svg]="icons.warning" label="Not verified" />
      }
      <mat-icon [svg]="showProfileOptions() ? icons.keyboardArrowUp : icons.keyboardArrowDown" />
    </button>
    @if (showProfileOptions()) {
      <ul class="opened">
        <li>
          <a uiSref="user.profile" qzCurrentPlace>
            <span class="text">View Profile</span>
            @if (!user().is_activated) {
              <mat-icon class="warning" [svg]="icons.warning" label="Not verified" />
            }
          </a>
        </li>
        <li>
          <a uiSref="user.notifications" qzCurrentPlace><span class="text">Notification Settings</span></a>
        </li>
        <li>
          <a uiSref="discovery" qzCurrentPlace><span class="text">Find A Team</span></a>
        </li>
        <li>
          <a uiSref="user.changePassword" [uiOptions]="{ reload: true }" qzCurrentPlace>
            <span class="text">Change Password</span>
          </a>
        </li>
        <li>
          <button type="button" uiSref="logout" title="Logout"><span class="text">Logout</span></button>
        </li>
        <li title="Version"><qz-app-version /></li>
      </ul>
    }
  `,
  styleUrl: './side-menu.scss',
  styles: `
    .person {
      display: flex;
      align-items: center;
      gap: 12px;
      box-sizing: border-box;
      width: 100%;
      min-height: 72px;
      padding: 12px 16px;
      border: 0;
      background: var(--mat-sys-primary);
      color: var(--mat-sys-on-primary);
      font: var(--mat-sys-title-medium);
      text-align: start;
      cursor: pointer;

      &:focus-visible {
        outline: 2px solid currentColor;
        outline-offset: -4px;
      }

      .warning {
        color: #ffb4ab;
      }
    }

    .nobody {
      width: 40px;
      height: 40px;
    }
  `,
})
export class UserProfileOptions {
  /**
   * A template sees only the members of its class, so the imported pictures have to be put on a
   * field.
   */
  protected readonly icons = { accountCircle, keyboardArrowDown, keyboardArrowUp, warning };
  /**
   * Keeps the function and not its result, so that the template picks up a record that arrives
   * after the menu was drawn. The template reads its fields without a null check.
   */
  protected readonly user = inject(CurrentUser).user;
  /**
   * Besides the button's click, whatever `openUntilNextMove` does can change this, so the template
   * must not keep a copy.
   */
  protected readonly showProfileOptions = openUntilNextMove();
}
