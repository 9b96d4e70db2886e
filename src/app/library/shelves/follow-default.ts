/*
 * Keeps the shown section and the saved default in step through one effect. With 'atom' saved,
 * showing 'novice' saves 'novice', and showing nothing leads to 'atom'; with neither, the dialog
 * asks. Without a record nothing happens.
 */
import { EffectCleanupRegisterFn, effect, inject, untracked } from '@angular/core';
import { UIRouter } from '@uirouter/angular';
import { injectOpenDialog } from '../../core/dialogs/dialog';
import { SectionModal } from './section-modal';
import { Section, Shelf } from './shelf';

/**
 * Makes each section that is shown the person's default. If the address names no section, it leads to the default, or
 * asks the person to choose one.
 */
export function followDefault(shelf: Shelf): void {
  // Both injections and the effect need an injection context, so call this from a constructor.
  const { stateService, globals } = inject(UIRouter);
  const openDialog = injectOpenDialog();

  function leadTo(section: string): void {
    const isLeaving = globals.transition;
    // Replacing the address keeps the one without a section out of the browser's history.
    if (!isLeaving) stateService.go(shelf.listState, { [shelf.param]: section }, { location: 'replace' });
  }

  function ask(sections: Section[], onCleanup: EffectCleanupRegisterFn): void {
    if (sections.length === 0) return;
    const data = { question: shelf.texts.question, sections };
    const dialog = openDialog(SectionModal, { data, closedBy: [], replacesPage: true, autoFocus: 'first-tabbable' });
    // Closes the dialog before the effect runs again, so two never stack up.
    onCleanup(() => dialog.close());
    dialog.beforeClosed().subscribe((section) => {
      if (!section) return;
      shelf.makeDefault(section);
      shelf.trackAnswer?.(section);
    });
  }

  effect((onCleanup) => {
    const [record, shown, sections] = [shelf.default.value(), shelf.section(), shelf.sections.value()];
    if (!record) return;
    const saved = record[shelf.param];
    untracked(() => {
      if (shown && shown !== saved) shelf.makeDefault(shown);
      else if (!shown && saved) leadTo(saved);
      else if (!shown) ask(sections, onCleanup);
    });
  });
}
