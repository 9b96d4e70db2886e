/*
 * Gives managers a page with a form for new positions above a table of the ones the team has. Rows
 * and loading message both read `team.positions`, which belongs to the injected `TeamStore`, so
 * the page starts no request for them itself. While a save is still under way, a busy sign takes
 * the place of both; the rows are then built again from what the store holds. Anyone who isn't a
 * manager sees an empty page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import strategy from 'icons/strategy.svg';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { Loading } from '../../core/loading/loading';
import { injectStillSaving } from '../../core/loading/still-saving';
import { TeamStore } from '../team-store';
import { NewPositionForm } from './new-position-form';
import { PositionChanges } from './position-changes';
import { PositionRow } from './position-row';

/**
 * Providing `PositionChanges` here ties its life to the page: each visit gets a new instance, and
 * it ends with the page. The rows are tracked by id, so a changed position keeps its `tbody` as
 * long as its id stays the same.
 */
@Component({
  selector: 'qz-team-positions',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, Icon, Loading, NewPositionForm, PositionRow],
  providers: [PositionChanges],
  host: { class: 'page stack' },
  template: `
    @if (team.isManager()) {
      <h1 class="with-icon"><mat-icon [svg]="icons.strategy" />Positions</h1>
      <p class="hint wide-only">
        Create your team's positions and exactly how many players you need at each position and Vantreo Zave will assign
        your players the positions you need for that event. It can even ask your ‘Spare’ players to fill-in at the
        positions your team needs too!
      </p>
      <section class="card stack">
        <h2>New Position</h2>
        <qz-new-position-form />
        <p class="hint">
          *Any Position is applied to fill the remaining spots in the case where the total number of your Minimum or
          Maximum players is not satisfied by the Positions you have created.
        </p>
      </section>
      <section class="card stack">
        <h2>Active Positions</h2>
        <table class="table stacks" aria-label="Active Positions">
          <thead class="wide-only">
            <tr>
              <th class="name">Position</th>
              <th>Min. Players</th>
              <th>Max. Players</th>
              <th>Actions</th>
            </tr>
          </thead>
          @if (!isStillSaving()) {
            @for (position of team.positions.value(); track position.id) {
              <tbody [qzPositionRow]="position"></tbody>
            }
          }
        </table>
        @if (isStillSaving()) {
          <qz-busy />
        } @else {
          <qz-loading [of]="team.positions" what="The positions" [isEmpty]="team.positions.value().length === 0">
            No positions yet.
          </qz-loading>
        }
      </section>
    }
  `,
  styles: `
    th {
      padding-inline-start: 9px;
    }

    .name {
      width: 46%;
    }
  `,
})
export class TeamPositions {
  protected readonly icons = { strategy };
  protected readonly team = inject(TeamStore);
  /**
   * Taking the rows away, instead of only covering them, means that a row can't be edited from
   * values that a running save is about to replace.
   */
  protected readonly isStillSaving = injectStillSaving();
}
