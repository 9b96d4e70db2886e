import { Injector, inject } from '@angular/core';
import { TransitionService } from '@uirouter/angular';
import { ApplicationEvents } from '../core/events/application-events';
import { afterFirstScreen } from '../core/navigation/first-screen';
import { whenIdle } from '../core/navigation/when-idle';
import { CurrentUser } from '../identity/current-user';

/** Shows people who are signed in as online, on any page. Screens don't wait for this, and visitors don't load it. */
export function startChat(): void {
  const injector = inject(Injector);
  const events = inject(ApplicationEvents);
  const user = inject(CurrentUser);

  /** If this fails, the first screen that needs the connection loads it. */
  function connect(): void {
    if (!user.isSignedIn()) return;
    import('./connection/firebase-connection').then((m) => injector.get(m.FirebaseConnection)).catch(() => undefined);
  }

  afterFirstScreen(inject(TransitionService), () => {
    events.on('qz.auth.currentuser.loaded', () => whenIdle(connect));
    connect();
  });
}
