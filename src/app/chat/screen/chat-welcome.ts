import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';

/** For someone who is on no team yet. */
@Component({
  selector: 'qz-chat-welcome',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton, UIRouterModule],
  host: { class: 'card stack' },
  template: `
    <h1>Welcome to Vantreo Zave Vivev</h1>
    <p>
      Keep up-to-date with your team 24/7, whether it be on the web or using the Vantreo Zave App (iPhone or Android),
      to find out when game’s are changed, organize car pools or to discuss new game strategies.
    </p>
    <p>
      Whether you want to congratulate the team after a big win, or just give some ribbing to your line-mate, you don’t
      need to wait till your on the computer to use ‘Vivev’.
    </p>
    <p>
      You currently have no active memberships on any teams! Create one or contact your team manager to be added onto
      and existing team.
    </p>
    <div class="actions">
      <a matButton="filled" uiSref="user.createTeam" title="Create New Team">Create Team</a>
    </div>
  `,
})
export class ChatWelcome {}
