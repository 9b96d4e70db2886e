import { CDPSession, Page } from 'playwright-core';
import { Club } from '../../local/club';
import { Service } from '../../local/service';

/** A slow phone with an empty cache, and a fresh service. */
export interface Visit {
  page: Page;
  devTools: CDPSession;
  service: Service;
  signInAs(email: string, address?: string): Promise<void>;
}

/** The results, by their descriptions such as "ms to sort it". Each is printed as a line. */
export type Figures = Record<string, number>;

export interface Measurement {
  title: string;
  /** Adds what the measurement needs to the example club. */
  fill?(club: Club): void;
  measure(visit: Visit): Promise<Figures>;
}
