/*
 * Drives the directive through Material's harness in a small form with two fields that share one
 * search: `city` demands a pick, `sport` also accepts typed text. The tests compare what the form
 * control holds with what the field shows, since the two may differ while someone types.
 */
import { HarnessLoader } from '@angular/cdk/testing';
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatAutocompleteHarness } from '@angular/material/autocomplete/testing';
import { MatInput } from '@angular/material/input';
import { of, throwError } from 'rxjs';
import { Suggestions } from './suggestions';

interface City {
  name: string;
}

@Component({
  imports: [MatInput, ReactiveFormsModule, Suggestions],
  template: `
    <input matInput class="city" [formControl]="city" [qzSuggestions]="find" [shownAs]="name" [limit]="2" pickOnly />
    <input matInput class="sport" [formControl]="sport" [qzSuggestions]="find" [shownAs]="name" />
  `,
})
class Form {
  readonly city = new FormControl<City | string | null>('Toronto');
  readonly sport = new FormControl<City | string | null>('');
  readonly name = (city: City) => city.name;
  /**
   * 'down' plays the failing service. 'P' finds three names, of which `[limit]` lets two through
   * to the city field.
   */
  readonly find = (text: string) =>
    text === 'down'
      ? throwError(() => 'OVER_QUERY_LIMIT')
      : of(['Paris', 'Parma', 'Pärnu'].filter((name) => name.startsWith(text)).map((name) => ({ name })));
}

describe('Suggestions', () => {
  let form: Form;
  let page: HarnessLoader;

  beforeEach(() => {
    const fixture = TestBed.createComponent(Form);
    form = fixture.componentInstance;
    page = TestbedHarnessEnvironment.loader(fixture);
  });

  const field = (selector: string) => page.getHarness(MatAutocompleteHarness.with({ selector }));
  // Polls, because the search waits for a pause in typing. Options can be read from an open panel
  // only, so a closed one counts as no offers.
  const offers = (autocomplete: MatAutocompleteHarness, texts: string[]) =>
    vi.waitFor(async () => {
      const options = (await autocomplete.isOpen()) ? await autocomplete.getOptions() : [];
      expect(await Promise.all(options.map((option) => option.getText()))).toEqual(texts);
    });

  it('puts the picked suggestion into the field', async () => {
    const city = await field('.city');
    expect(await city.getValue()).toBe('Toronto');
    await city.clear();
    await city.enterText('P');
    await offers(city, ['Paris', 'Parma']);
    await city.selectOption({ text: 'Parma' });
    // The control holds the whole object, the field its name.
    expect([form.city.value, await city.getValue()]).toEqual([{ name: 'Parma' }, 'Parma']);
  });

  it('holds no former pick while another text is typed', async () => {
    const city = await field('.city');
    await city.enterText('P');
    // The typed letter joins the former text in the field, while the control is emptied at once,
    // before the panel closes: saving now can't submit the old city.
    expect([form.city.value, await city.getValue()]).toEqual([null, 'TorontoP']);
  });

  it.each([
    ['.city', 'Oz', ['Nothing found'], null],
    ['.city', 'down', ['Suggestions could not be loaded'], null],
    ['.sport', 'Oz', [], 'Oz'],
  ])('leaves %s after "%s" and %o with the value %s', async (selector, text, options, value) => {
    const autocomplete = await field(selector);
    await autocomplete.clear();
    await autocomplete.enterText(text);
    await offers(autocomplete, options);
    await autocomplete.blur();
    // The panel closes on a press outside it; losing the focus alone wouldn't do.
    document.body.click();
    expect((selector === '.city' ? form.city : form.sport).value).toBe(value);
  });
});
