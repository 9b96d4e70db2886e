import { inject } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { Analytics, Properties } from '../core/analytics/analytics';
import { withRecord, withoutRecord } from '../core/loading/list-changes';
import { Read } from '../core/loading/read';
import { Draft, RecordList } from '../core/requests/record-list';
import { ToastService } from '../core/toasts/toast-service';
import { CurrentUser } from '../identity/current-user';
import { TeamStore } from '../team/team-store';
import { injectSeason } from './team-season-select';

type Change = 'created' | 'updated' | 'removed';

/** What to report to analytics and to tell the person after each change. */
export interface ChangeReports<T> extends Record<Change, { event: string; toast: string }> {
  properties(record: T): Properties;
}

/** The service has always been sent this with these records. */
const FLAG = { saving: true };

/** Saves categories or statistics. The list follows each change without being read again. */
export class StatRecords<T extends { id: number }> {
  private readonly user = inject(CurrentUser).user;
  private readonly team = inject(TeamStore).team;
  private readonly season = injectSeason();
  private readonly analytics = inject(Analytics);
  private readonly toasts = inject(ToastService);

  constructor(
    readonly list: Read<T[]>,
    private readonly requests: RecordList<T>,
    private readonly reports: ChangeReports<T>,
    /** Lists of which each entry is a choice of its own. */
    private readonly lists: readonly (keyof T)[] = [],
  ) {}

  add(record: Draft<T>): Observable<T> {
    return this.listed(this.requests.save({ ...record, ...FLAG }, this.list)).pipe(
      tap((stored) => this.tell('created', stored)),
    );
  }

  save(opened: T, changes: Partial<T>, newest?: Observable<T>): Observable<T> {
    const edits = { opened, edited: { ...opened, ...changes }, lists: this.lists, always: FLAG };
    return this.listed(this.requests.saveEdits(edits, newest)).pipe(tap((stored) => this.tell('updated', stored)));
  }

  get({ id }: T): Observable<T> {
    return this.requests.get(id);
  }

  reread(record: T): Observable<T> {
    return this.listed(this.get(record));
  }

  remove(record: T): Observable<void> {
    return this.requests.delete(record, this.list).pipe(
      tap(() => {
        this.list.update(withoutRecord(record));
        this.tell('removed', record);
      }),
    );
  }

  /** Updates the list. Once another season is chosen, only the service knows whether the record belongs there. */
  private listed(request: Observable<T>): Observable<T> {
    const season = this.season();
    return request.pipe(
      tap((stored) => (this.season() === season ? this.list.update(withRecord(stored)) : this.list.reload())),
    );
  }

  private tell(change: Change, record: T): void {
    const [user, team, { event, toast }] = [this.user(), this.team(), this.reports[change]];
    this.analytics.record(event, {
      'user name': user.name || 'N/A',
      'user email': user.email,
      'user id': user.id,
      'team name': team.name,
      'team id': team.id,
      'team token': team.token,
      ...this.reports.properties(record),
    });
    this.toasts.toast(toast);
  }
}
