import { Injectable, inject } from '@angular/core';
import { Transition } from '@uirouter/angular';
import { Observable, forkJoin } from 'rxjs';
import { listenTo } from '../core/events/application-events';
import { awaitedRead } from '../core/loading/awaited-read';
import { onReturn } from '../core/loading/on-return';
import { TeamRepository } from '../team/team-repository';

/** What the team does next and did last, for its home. Each is null when the team has no such event. */
@Injectable()
export class EventsAroundNow {
  private readonly teams = inject(TeamRepository);
  private readonly token: string = inject(Transition).params()['team_token'];

  readonly next = awaitedRead(() => this.teams.getNextEvent(this.token), null);
  readonly previous = awaitedRead(() => this.teams.getPreviousEvent(this.token), null);

  constructor() {
    const reload = () => {
      this.next.reload();
      this.previous.reload();
    };
    onReturn(reload);
    listenTo('qz.event.gone', reload);
  }

  load(): Observable<unknown> {
    return forkJoin([this.next.load(), this.previous.load()]);
  }
}
