import { Injectable, inject } from '@angular/core';
import { SessionStorage } from '../../core/storage/key-value-cache';
import { User } from '../../identity/user';
import { TeamApplication } from '../team-application-repository';

const PREFIX = 'discoveryTeamApplication_';
const LAST_APPLICANT = `${PREFIX}__atleast1`;

interface OfTeam {
  applied?: boolean;
  email?: string;
}

interface LastApplicant {
  email?: string;
  name?: string;
  /** The name and address are those of an account. After its sign-out, someone else may be here. */
  fromAccount?: true;
}

/** What a form knows of its applicant before they type. */
export interface Applicant {
  name: string;
  email: string;
  /** They may not apply under another name or address. */
  isLocked: boolean;
  hasApplied: boolean;
}

/** The applications that were made in this window. */
@Injectable({ providedIn: 'root' })
export class ApplicationHistory {
  private readonly storage = inject(SessionStorage);

  applicantTo(teamToken: string, user: User | null): Applicant {
    const { applied = false, email = '' } = this.storage.get<OfTeam>(PREFIX + teamToken) ?? {};
    if (user) {
      const isSame = email.toLowerCase() === user.email?.toLowerCase();
      return { name: user.name ?? '', email: user.email ?? '', isLocked: true, hasApplied: applied && isSame };
    }
    const last = this.storage.get<LastApplicant>(LAST_APPLICANT);
    if (!last) return { name: '', email, isLocked: false, hasApplied: applied };
    return { name: last.name ?? '', email: last.email ?? '', isLocked: !last.fromAccount, hasApplied: applied };
  }

  remember(teamToken: string, { email, name }: TeamApplication, user: User | null): void {
    this.storage.put(PREFIX + teamToken, { applied: true, email } satisfies OfTeam);
    this.storage.put(LAST_APPLICANT, { email, name, ...(user && { fromAccount: true }) } satisfies LastApplicant);
  }

  /** After this, someone who has withdrawn or left can apply to the team again. */
  forget(teamToken = ''): void {
    this.storage.remove(PREFIX + teamToken);
  }
}
