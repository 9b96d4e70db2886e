/** What the chat's database holds. Its times are milliseconds by its own server's clock. */

/** An entry of a list, with the key that it stands under. */
export type Keyed<T> = T & { key: string };

/** `channels/{channel}`: one for each team, under the team's id. */
export interface ChatChannel {
  id: number | string;
  name?: string;
}

/** `channels_messages/{channel}/{key}` */
export interface VivevMessage {
  channel_id: string;
  user_id: string;
  created_on: number;
  message?: string;
}

export type Vivev = Keyed<VivevMessage>;

/** `users/{user}` */
export interface ChatUser {
  name?: string;
  avatar_url?: string;
}

/** `users_status/{user}`: without a time, or absent altogether, while the person is online. */
export interface ChatUserStatus {
  lastOnline?: number;
}

/** `users_channels/{user}/{channel}`: the link that lets a person into a channel. The service adds and removes it. */
export interface UserChannel {
  joined_on?: number;
  lastseen?: number;
  /** The channel raises no desktop notices. */
  silence?: boolean;
}
