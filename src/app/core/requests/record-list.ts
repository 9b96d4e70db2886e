import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { Observable } from 'rxjs';

interface Identified {
  id: number;
}

/** A record that may still have to be created: the service gives it an id and a version. */
export type Draft<T extends Identified> = Omit<T, 'id' | 'version'> & { id?: number; version?: number };

/** The requests that the service's lists of records have in common. */
export class RecordList<T extends Identified> {
  constructor(
    private readonly http: HttpClient,
    private readonly address: string,
  ) {}

  all(): Observable<T[]> {
    return this.http.get<T[]>(this.address);
  }

  get(id: number): Observable<T> {
    return this.http.get<T>(`${this.address}/${id}`);
  }

  save(record: Draft<T>): Observable<T> {
    return this.http.post<T>(record.id ? `${this.address}/${record.id}` : this.address, record);
  }

  delete({ id }: Identified): Observable<unknown> {
    return this.http.delete(`${this.address}/${id}`);
  }
}

export function injectRecordLists(): <T extends Identified>(address: string) => RecordList<T> {
  const http = inject(HttpClient);
  return (address) => new RecordList(http, address);
}
