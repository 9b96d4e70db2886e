/*
 * Declares the two chat pages, each loaded only when its state is entered.
 */
import { Ng2StateDeclaration } from '@uirouter/angular';
import { screen } from '../core/navigation/screen';

/**
 * Names and addresses cross over: user.vivev lives at /chat, and user.chat at /vivev.
 */
export const chatStates: Ng2StateDeclaration[] = [
  {
    name: 'user.vivev',
    url: '/chat?channelId',
    views: { 'user-center': screen(() => import('./screen/chat-page').then((m) => m.ChatPage)) },
  },
  {
    name: 'user.chat',
    url: '/vivev?channelId',
    views: { 'user-center': screen(() => import('./single-channel-page').then((m) => m.SingleChannelPage)) },
  },
];
