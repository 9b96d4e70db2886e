/**
 * A league, opened by its `token` and addressed by `id` afterwards.
 */
export interface League {
  id: number;
  token: string;
  name: string;
}
