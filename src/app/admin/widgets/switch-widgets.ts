import { onPageEvent } from '../toolkit/hooks';
import { SelfSavingForm } from './self-saving-form';

const WIDGETS = {
  'kestrune.widget.subscription.init': '.subscription-widget',
  'kestrune.widget.positionassistant.init': '.position-assistant-widget',
};

/** The forms that have been started. A page may start a widget again, but each form must save only once. */
const started = new WeakMap<HTMLFormElement, SelfSavingForm>();

export function startSwitchWidgets(): void {
  for (const [event, widget] of Object.entries(WIDGETS)) {
    onPageEvent<{ callback: () => void }>(event, ({ callback }) => {
      for (const form of document.querySelectorAll<HTMLFormElement>(`${widget} form`)) {
        const saving = started.get(form) ?? new SelfSavingForm(form);
        saving.afterSave = callback;
        started.set(form, saving);
      }
    });
  }
}
