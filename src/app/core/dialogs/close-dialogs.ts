import { Injector } from '@angular/core';

/** Closes every dialog, as if nothing had been answered. */
export async function closeDialogs(injector: Injector): Promise<void> {
  const { MatDialog } = await import('@angular/material/dialog');
  injector.get(MatDialog).closeAll();
}
