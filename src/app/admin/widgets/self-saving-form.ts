import { askToDo } from '../toolkit/site-requests';

type Positions = Map<HTMLInputElement, boolean>;

/** A form with switches that saves itself in the background, one save after another. */
export class SelfSavingForm {
  afterSave: (() => void) | undefined;

  private readonly switches: HTMLInputElement[];
  private stored: Positions;
  private isSaving = false;
  private isAskedAgain = false;

  constructor(private readonly form: HTMLFormElement) {
    this.switches = [...form.querySelectorAll<HTMLInputElement>('input.iphone-style[type="checkbox"]')];
    this.stored = this.positions();
    for (const box of this.switches) {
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
  }

  private async save(): Promise<void> {
    this.isAskedAgain = this.isSaving;
    if (this.isSaving) return;
    this.isSaving = true;
    const [body, sent] = [this.fields(), this.positions()];
    // The attribute: a field named "action" would stand in the property's place.
    const address = this.form.getAttribute('action') ?? '';
    const { isDone, message } = await askToDo(address, { method: 'POST', body, keepalive: true });
    this.isSaving = false;

    const hasNews = this.isAskedAgain && String(this.fields()) !== String(body);
    this.isAskedAgain = false;
    if (isDone) this.stored = sent;
    else this.putBack(sent);
    if (hasNews) void this.save();
    if (!isDone && message) alert(message);
    this.afterSave?.();
  }

  /** A switch that was moved since then has a save of its own coming. */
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
