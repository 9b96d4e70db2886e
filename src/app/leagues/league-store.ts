import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Transition } from '@uirouter/angular';
import { EMPTY, catchError, shareReplay } from 'rxjs';
import { injectLeadOn } from '../core/navigation/lead-on';
import { ToastService } from '../core/toasts/toast-service';
import { LeagueRepository } from './league-repository';

/** The open league. Its pages show at once, and wait for the league only where they need its `id`. */
@Injectable()
export class LeagueStore {
  private readonly toasts = inject(ToastService);

  /** Opens another page if the person is still on one of the league's. */
  readonly leadOn = injectLeadOn();

  /** Emits the league when it is loaded. Completes without a value if it can't be. */
  readonly loaded = inject(LeagueRepository)
    .getLeague(inject(Transition).params()['league_token'])
    .pipe(
      catchError(() => this.leave()),
      takeUntilDestroyed(),
      shareReplay(1),
    );
  readonly league = toSignal(this.loaded);

  private leave() {
    void this.leadOn('leagueAdminApplication', {}, { location: 'replace' });
    this.toasts.toast(
      'We could not find that league, either select you league from the side menu or apply for a new one!',
    );
    return EMPTY;
  }
}
