import { Injectable } from '@angular/core';
import { decodeBase58, encodeBase58 } from './base58';

/** Reads and writes the short texts of one-tap links. */
@Injectable({ providedIn: 'root' })
export class Base58Service {
  readonly encode = encodeBase58;
  readonly decode = decodeBase58;
}
