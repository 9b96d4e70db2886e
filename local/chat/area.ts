/*
 * Adds the chat to the local service: its starting data, its routes, its examples and the settings
 * that point the client to this address.
 */
import { randomUUID } from 'node:crypto';
import { Area } from '../area';
import { realtimeDatabase } from './database';
import { addChangeLog, addConversations } from './example';
import { API_KEY, chatSignInRoutes } from './sign-in';
import { Tree } from './tree';

declare module '../club' {
  interface Club {
    /** All that the realtime database holds. */
    chat: Tree;
    /** Signs its tokens. */
    chatSecret: string;
  }
}

export const chatArea: Area = {
  // Each call makes a new secret, so tokens signed with an earlier one don't match it.
  clubData: () => ({ chat: null, chatSecret: randomUUID() }),
  routes: [chatSignInRoutes, realtimeDatabase],
  examples: [addConversations, addChangeLog],
  settings: (address) => ({ firebaseApiKey: API_KEY, firebaseAuthURL: address }),
};
