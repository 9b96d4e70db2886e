import { inject } from '@angular/core';
import { unheeded } from '../chat/connection/at-each-connection';
import { FirebaseConnection } from '../chat/connection/firebase-connection';
import { CurrentUser } from '../identity/current-user';
import { DeviceRunOnPause, DeviceRunOnResume, Runner } from './device-signals';

/** Takes the chat offline while the app is in the background. After a failure, the next pause or resume tries again. */
export function initFirebaseConnectionSupport(): void {
  const connection = inject(FirebaseConnection);
  const user = inject(CurrentUser);

  async function reconnect(): Promise<void> {
    if (!(await user.isAuthenticated())) return;
    if (!(await connection.connect())) await connection.login();
  }

  eachTime(inject(DeviceRunOnPause), () => connection.disconnect());
  eachTime(inject(DeviceRunOnResume), reconnect);
}

function eachTime(run: Runner, work: () => Promise<void>): void {
  void run(() => {
    eachTime(run, work);
    unheeded(work());
  });
}
