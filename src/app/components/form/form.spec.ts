/*
 * Runs a small form with real fields, a closed card and a save bar through one story: a refused
 * save, the corrected answers, a double tap, and a second save after the first has ended. The
 * steps build on each other, so their order matters.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form, FormField, required } from '@angular/forms/signals';
import { provideIonicAngular } from '@ionic/angular/provide';
import { CollapsibleCard } from '../collapsible-card';
import { ChoiceField } from './choice-field';
import { SaveBar } from './save-bar';
import { TextField } from './text-field';

@Component({
  imports: [ChoiceField, CollapsibleCard, FormField, SaveBar, TextField],
  template: `
    <app-choice label="Ground" [options]="grounds" [formField]="form.ground" />
    <app-field label="Overs" type="number" [formField]="form.overs" />
    <app-collapsible-card><app-field label="Name" [formField]="form.name" /></app-collapsible-card>
    <app-save-bar [form]="form" [save]="save" />
  `,
})
class FixtureForm {
  // The service writes its ids as numbers or as text.
  readonly fixture = signal<{ ground: number | string; overs: number | null; name: string }>({
    ground: '2',
    overs: 20,
    name: '',
  });
  readonly form = form(this.fixture, (fixture) => required(fixture.name));
  readonly grounds = [
    { value: 1, label: 'Mill Lane' },
    { value: 2, label: 'Harbour Meadow' },
  ];
  saved?: () => void;
  /**
   * The promise stays open until the test calls `saved`, which keeps the save bar busy in between.
   */
  readonly save = vi.fn(() => new Promise<void>((resolve) => (this.saved = resolve)));
}

test('a form leads to the missing answer, also in a closed card, and saves once', async () => {
  // `FormPart.focus()` calls this, and a DOM without layout may not have it.
  Element.prototype.scrollIntoView = vi.fn();
  TestBed.configureTestingModule({ providers: [provideIonicAngular()] });
  const fixture = TestBed.createComponent(FixtureForm);
  // An element can only get the focus while it is in the document.
  document.body.append(fixture.nativeElement as HTMLElement);
  const page = fixture.nativeElement as HTMLElement;
  const { componentInstance } = fixture;
  // The timer lets waiting promises go on first; then the rendering is awaited.
  const settled = async () => {
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  };
  const type = (input: HTMLInputElement, text: string) => {
    input.value = text;
    input.dispatchEvent(new Event('input'));
  };
  await settled();
  // The ground is the text '2' and the option has the number 2: `isSame` matches them.
  expect(page.querySelector('select')!.selectedOptions[0]!.textContent).toContain('Harbour Meadow');

  const save = page.querySelector<HTMLElement>('app-save-bar ion-button')!;
  save.click();
  await settled();
  expect(componentInstance.save).not.toHaveBeenCalled();
  // Looked up only now, because the closed card had no input on the page before the refused save
  // opened it.
  const name = page.querySelector<HTMLInputElement>('app-collapsible-card input')!;
  expect(document.activeElement).toBe(name);
  expect(page.querySelector('em')!.textContent).toBe('Missing');

  type(name, 'Final');
  type(page.querySelector<HTMLInputElement>('input[type="number"]')!, '');
  save.click();
  // The first click has set `busy`, so this one returns without a call.
  save.click();
  await settled();
  expect(componentInstance.save).toHaveBeenCalledTimes(1);
  // The emptied number field gives null, and the ground is still a text since nobody chose
  // another.
  expect(componentInstance.fixture()).toEqual({ ground: '2', overs: null, name: 'Final' });
  componentInstance.saved?.();
  await settled();
  save.click();
  await settled();
  expect(componentInstance.save).toHaveBeenCalledTimes(2);
  page.remove();
});
