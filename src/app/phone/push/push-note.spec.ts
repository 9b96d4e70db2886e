/*
 * Checks where a push note leads, against the application's real state tree, so a renamed state or
 * parameter shows up here.
 */
import { TestBed } from '@angular/core/testing';
import { StateService, UIRouter, provideUIRouter } from '@uirouter/angular';
import { stateTree } from '../../state-tree';
import { PushNote, buildDestStateForNote } from './push-note';

describe('buildDestStateForNote', () => {
  beforeEach(() => {
    // Keeps the router from acting on the test page's own address.
    const config = ({ urlService }: UIRouter) => urlService.deferIntercept();
    TestBed.configureTestingModule({ providers: [provideUIRouter({ states: stateTree, config })] });
  });

  // The number 7 must arrive as the text "7", and an event id such as "next" falls back to the
  // home. So does "PAYMENT", since the type for payments is written in small letters.
  it.each<[PushNote['additionalData'], string, object?]>([
    [{ type: 'EVENT_INVITE', team_token: 'T', event_id: 7 }, 'team.events.show', { team_token: 'T', eventId: '7' }],
    [{ type: 'EVENT_INVITE', team_token: 'T' }, 'user.home'],
    [{ type: 'EVENT_INVITE', team_token: 'T', event_id: 'next' }, 'user.home'],
    [{ type: 'EVENT_INVITE', team_token: null, event_id: '7' }, 'user.home'],
    [{ type: 'TEAM_MESSAGE', team_token: 'T', event_id: 7 }, 'team.dashboard', { team_token: 'T' }],
    [{ type: 'TEAM_MESSAGE', team_token: '' }, 'user.home'],
    [{ type: 'CHAT_MESSAGE' }, 'user.vivev'],
    [{ type: 'PAYMENT' }, 'user.home'],
    [{}, 'user.home'],
  ])('leads from %o to %s', (additionalData, name, params = {}) => {
    const states = TestBed.inject(StateService);
    // An undefined parameter counts as absent for toEqual, so the chat row passes without a
    // channel.
    expect(buildDestStateForNote({ message: '', additionalData }, states)).toEqual({ name, params });
  });
});
