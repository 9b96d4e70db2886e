/*
 * Greets the signed-in person by name above a card of fixed introductory text, and leaves it to
 * its parent to decide when that is fitting.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CurrentUser } from '../../identity/current-user';

/** Greets someone who has no team yet. */
@Component({
  selector: 'qz-home-welcome',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <h2 class="section-heading">Welcome: {{ user().name }}</h2>
    <div class="card stack">
      <h3>Welcome to Vantreo Zave</h3>
      <p>Like any club or team, Vantreo Zave works best when used by the entire team.</p>
      <p>
        Take your Soccer and Hockey team’s skills to the next level by attaching our sports training content including
        progressive practice plans, skill videos and animated drills to the events you schedule.
      </p>
    </div>
  `,
  styles: `
    .card {
      gap: 12px;
      padding: 24px;
      border: 0;
      background: var(--mat-sys-primary);
      color: var(--mat-sys-on-primary);
      font: var(--mat-sys-body-large);
    }

    h3 {
      font: var(--mat-sys-headline-small);
      font-weight: 600;
    }

    p {
      opacity: 0.85;
    }
  `,
})
export class HomeWelcome {
  /**
   * Keeps the signal instead of its current value. The template reads it, so the name follows when
   * the user is replaced later, even with OnPush.
   */
  protected readonly user = inject(CurrentUser).user;
}
