import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { Observable } from 'rxjs';

/** The requests of a record that stands alone at its address. The service answers with an empty one while there is none. */
export class SingleRecord<T> {
  constructor(
    private readonly http: HttpClient,
    private readonly address: string,
  ) {}

  get(): Observable<T> {
    return this.http.get<T>(this.address);
  }

  save(record: T): Observable<T> {
    return this.http.post<T>(this.address, record);
  }

  delete(): Observable<unknown> {
    return this.http.delete(this.address);
  }
}

export function injectSingleRecords(): <T>(address: string) => SingleRecord<T> {
  const http = inject(HttpClient);
  return (address) => new SingleRecord(http, address);
}
