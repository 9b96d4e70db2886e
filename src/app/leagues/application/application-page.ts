/*
 * Switches between an application form with its introduction and a thank-you message. The form's
 * `applied` event sets a signal, and the template reads that signal to decide which of the two
 * exists. The switch removes the form component together with its typed values. The message has
 * the status role, so that assistive technology can announce it when it replaces the form.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import info from 'icons/info.svg';
import stars from 'icons/stars.svg';
import { Icon } from '../../core/icons/icon';
import { LeagueAdminApplicationForm } from './application-form';

@Component({
  selector: 'qz-league-admin-application',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, LeagueAdminApplicationForm],
  host: { class: 'page narrow stack' },
  template: `
    <h1 class="with-icon"><mat-icon [svg]="icons.stars" />League Admin Application</h1>
    @if (appliedSuccessfully()) {
      <section class="card stack" role="status">
        <h2 class="with-icon"><mat-icon [svg]="icons.info" />Thank you for applying to be a League Administrator</h2>
        <p>A Vantreo Zave representative will review your application and respond within 2 business days.</p>
      </section>
    } @else {
      <section class="card stack">
        <h2 class="with-icon"><mat-icon [svg]="icons.info" />League Application Process</h2>
        <p>
          This tool allows verified League Administrators to upload an entire league schedule for simple import and use
          by teams. Using the supplied League Schedule Template, Vantreo Zave can become the centralized scheduling
          tooling for any league or association – for FREE.
        </p>
      </section>
      <section class="card stack">
        <h2>League Details</h2>
        <p>
          Apply to become a League Administrator by filling out the form below. A Vantreo Zave representative will
          review your application and respond within 2 business days. The more information included and verifiable on a
          website, the quicker verification can occur.
        </p>
        <qz-league-admin-application-form (applied)="appliedSuccessfully.set(true)" />
      </section>
    }
  `,
})
export class LeagueAdminApplicationPage {
  protected readonly icons = { info, stars };
  /**
   * Starts false with each new page and is only ever set to true, so the form returns when the
   * page is created again. The emitted application is ignored; only the fact that it was saved
   * matters here.
   */
  protected readonly appliedSuccessfully = signal(false);
}
