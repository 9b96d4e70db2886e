import { addFailure, removeFailure } from '../toolkit/elements';
import { whenShownAgain } from '../toolkit/hooks';
import { askToDo, offerRetry, readPage } from '../toolkit/site-requests';

type Positions = Map<HTMLInputElement, boolean>;

const switchesOf = (form: HTMLFormElement) => [
  ...form.querySelectorAll<HTMLInputElement>('input.iphone-style[type="checkbox"]'),
];

/** A form with switches that saves itself in the background, one save after another. */
export class SelfSavingForm {
  afterSave: (() => void) | undefined;

  private readonly switches: HTMLInputElement[];
  private stored: Positions;
  /** A save got no clear answer, so only the site knows what is stored. */
  private isUnsure = false;
  private isSaving = false;
  private isAskedAgain = false;
  /** The message that the form could not be read again. */
  private unread: HTMLElement | undefined;

  constructor(private readonly form: HTMLFormElement) {
    this.switches = switchesOf(form);
    this.stored = this.positions();
    for (const box of this.switches) {
      // Otherwise the browser restores the positions of an earlier visit.
      box.autocomplete = 'off';
      box.setAttribute('role', 'switch');
      box.addEventListener('change', () => this.save());
    }
    form.addEventListener('submit', (event) => {
      event.preventDefault();
      void this.save();
    });
    addEventListener('beforeunload', (leaving) => {
      if (this.isAskedAgain) leaving.preventDefault();
    });
    whenShownAgain(() => void this.readAgain());
  }

  /** Reads the stored positions again. Until then nothing can be switched, because a save sends all switches. */
  private async readAgain(): Promise<void> {
    const { form } = this;
    this.unread?.remove();
    form.inert = true;
    const page = await readPage();
    if (!page) {
      const place = form.parentElement ?? document.body;
      this.unread = offerRetry(place, 'This could not be loaded. ', () => void this.readAgain());
      return;
    }

    const alike = ({ forms }: Document) =>
      [...forms].filter((one) => one.getAttribute('action') === form.getAttribute('action'));
    const written = alike(page)[alike(document).indexOf(form)];
    for (const { name, value, checked } of written ? switchesOf(written) : []) {
      const box = this.switches.find((one) => one.name === name && one.value === value);
      if (box) box.checked = checked;
    }
    this.stored = this.positions();
    form.inert = false;
  }

  private async save(): Promise<void> {
    this.isAskedAgain = this.isSaving;
    if (this.isSaving) return;
    this.isSaving = true;
    removeFailure(this.form);
    const [body, sent] = [this.fields(), this.positions()];
    // The attribute, because a field named "action" would hide the property.
    const address = this.form.getAttribute('action') ?? '';
    const { isDone, isUnclear, message } = await askToDo(address, { method: 'POST', body, keepalive: true });
    this.isSaving = false;

    const hasNews = this.isAskedAgain && String(this.fields()) !== String(body);
    this.isAskedAgain = false;
    this.isUnsure = isUnclear || (this.isUnsure && !isDone);
    if (isDone) this.stored = sent;
    else if (!isUnclear) this.putBack(sent);

    if (hasNews) void this.save();
    else if (isUnclear) offerRetry(this.form, 'This may not have been saved. ', () => void this.save());
    else if (!isDone) this.explain(message);
    if (!isDone && message) alert(message);
    this.afterSave?.();
  }

  private explain(message: string | undefined): void {
    if (!message) addFailure(this.form, 'This could not be saved. You may have to sign in again.');
    if (this.isUnsure) void this.readAgain();
  }

  /** Puts refused switches back, except those that were switched again meanwhile: they will be saved next. */
  private putBack(refused: Positions): void {
    for (const [box, position] of this.stored) {
      if (box.checked === refused.get(box)) box.checked = position;
    }
  }

  private positions(): Positions {
    return new Map(this.switches.map((box) => [box, box.checked]));
  }

  private fields(): URLSearchParams {
    const fields = [...new FormData(this.form)];
    return new URLSearchParams(fields.filter((field): field is [string, string] => typeof field[1] === 'string'));
  }
}
