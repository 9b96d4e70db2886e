import { Directive, computed, inject, input } from '@angular/core';
import { UIRouterGlobals } from '@uirouter/angular';
import { of } from 'rxjs';
import { read } from '../core/loading/read';
import { Team, TeamProfile } from './team';
import { TeamRepository } from './team-repository';

/**
 * Gives a part of a template a team of its own: <section qzTeamToken="herons" #its="qzTeamToken">. An empty token
 * means the team of the address; where there is none either, it is a team to come. No screen needs it yet.
 */
@Directive({ selector: '[qzTeamToken]', exportAs: 'qzTeamToken' })
export class TeamToken {
  private readonly repository = inject(TeamRepository);
  private readonly tokenOfAddress: string | undefined = inject(UIRouterGlobals).params['team_token'];

  readonly qzTeamToken = input.required<string>();
  readonly teamToken = computed(() => this.qzTeamToken() || this.tokenOfAddress);

  readonly team = read<Partial<Team>, string>({
    params: () => this.teamToken() ?? '',
    stream: ({ params: token }) => (token ? this.repository.get(token) : of({ is_open: true })),
  });
  readonly teamProfile = read<TeamProfile, string>({
    params: () => this.teamToken() ?? '',
    stream: ({ params: token }) => (token ? this.repository.profile(token) : of({})),
  });
}
