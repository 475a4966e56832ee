import { inject, Injectable } from '@angular/core';
import type { ActionSheetButton, AlertButton, AlertInput } from '@ionic/core/components';
import { close } from 'ionicons/icons';
import { BackStack } from './back-stack';
import { Overlays } from './overlays';

export interface Choice<T> {
  label: string;
  value: T;
}

export interface Action<T> extends Choice<T> {
  destructive?: boolean;
  /** An icon's data, as ionicons exports it. */
  icon?: string;
}

export interface TextQuestion {
  name: string;
  placeholder?: string;
  value?: string;
  /** "name" is for people's names, which the phone's keyboard must not correct. */
  type?: 'text' | 'email' | 'name' | 'number' | 'password' | 'tel';
}

/** Ionic sets these as properties, for which the text "off" counts as true. */
const NAME: AlertInput = {
  type: 'text',
  attributes: { autocapitalize: 'words', autocorrect: false, spellcheck: false },
};

/** In milliseconds: the shortest time that a notice stays, so that it can be read. */
const LONG_ENOUGH = 1000;
/** In milliseconds: how long a notice stays when no other one comes. */
const LONG = 3000;

const CANCEL = { text: 'Cancel', role: 'cancel' };

/** Titles of questions like "Delete Ball": their "yes" button is red. */
const DESTROYS = /^(Delete|Discard|Remove|Reject)\b/;

/**
 * How the app speaks to people: notices, alerts and the one loading overlay. All texts are shown as text, never as
 * markup, so they may come from outside.
 */
@Injectable({ providedIn: 'root' })
export class Messages {
  private readonly overlays = inject(Overlays);
  private readonly backStack = inject(BackStack);
  private readonly errors = new Set<string>();
  private readonly notices = new Set<string>();
  private noticeOnScreen?: HTMLIonToastElement;
  private turn = Promise.resolve();
  private loader?: Promise<HTMLIonLoadingElement>;
  private acting = false;

  /**
   * Shows a notice over the head bar, where it covers no field. It replaces the notice before it once people had time
   * to read that. A notice that is on screen already isn't shown again. `duration` is shorter for a notice without
   * news.
   */
  showToast(message: string, duration = LONG) {
    if (this.notices.has(message)) return;
    this.notices.add(message);
    this.turn = this.turn.then(() => this.toast(message, duration)).catch(() => void this.notices.delete(message));
  }

  /** An error that still waits for its "Ok" isn't shown a second time: some lists ask the service every half minute. */
  showError(title?: string, message?: string, ok = 'Ok') {
    const error = [title || 'Error', message || 'Oops Something went wrong!!!'] as const;
    const key = error.join('\n');
    if (this.errors.has(key)) return;
    this.errors.add(key);
    void this.tell(...error, ok).finally(() => this.errors.delete(key));
  }

  /** Shows an alert; resolves when it is closed. */
  async tell(title: string, message?: string, ok = 'Ok'): Promise<void> {
    await this.alert(title, message, [{ text: ok }]);
  }

  /** Shows an alert that closes by itself when `over` resolves. False when the user closed it before that. */
  async tellUntil(over: Promise<unknown>, title: string, message: string, ok: string): Promise<boolean> {
    const { role } = await this.alert(title, message, [{ text: ok }], [], over);
    return role === 'over';
  }

  /** Asks before something that can't be undone; true when the user tapped `yes`. */
  async confirm(title: string, message: string, yes = 'Yes', no = 'No'): Promise<boolean> {
    return (await this.decide(title, message, yes, no)) === true;
  }

  /** Asks before "back" drops what the user has entered. */
  mayDiscard(): Promise<boolean> {
    const message = "What you have entered here isn't saved yet.";
    return this.confirm('Discard Changes', message, 'Discard', 'Keep editing');
  }

  /** For questions where "no" does something too: true, false, or undefined when "back" closed the question. */
  async decide(title: string, message: string, yes = 'Yes', no = 'No'): Promise<boolean | undefined> {
    const { role } = await this.alert(title, message, [
      { text: no, role: 'no' },
      { text: yes, role: 'yes', cssClass: DESTROYS.test(title) ? 'destroys' : undefined },
    ]);
    return role === 'yes' || role === 'no' ? role === 'yes' : undefined;
  }

  /**
   * Lets the user choose one of a list; undefined when cancelled. The "Ok" button needs a choice, unless `none` is the
   * answer without one.
   */
  async choose<T>(
    title: string,
    choices: readonly Choice<T>[],
    { message, chosen, none, ok = 'Ok' }: { message?: string; chosen?: T; none?: T; ok?: string } = {},
  ): Promise<T | undefined> {
    const inputs = choices.map(({ label, value }, i): AlertInput => ({
      type: 'radio',
      label,
      value: i,
      checked: value === chosen,
    }));
    const handler = (picked?: number) => {
      const mayGo = picked !== undefined || none !== undefined;
      if (!mayGo) this.showToast('Please choose one first');
      return mayGo;
    };
    const buttons = [CANCEL, { text: ok, role: 'ok', handler }];
    const { role, data } = await this.alert<{ values?: number }>(title, message, buttons, inputs);
    const picked = data?.values;
    if (role !== 'ok') return undefined;
    return picked === undefined ? none : choices[picked]?.value;
  }

  /**
   * Lets the user type texts into an alert; delivers them by name, or undefined when cancelled. When `check` finds a
   * mistake, its message is shown and the alert stays open, as it does until `check` resolves. "Back" asks before it drops
   * what was typed.
   */
  async prompt(
    title: string,
    questions: readonly TextQuestion[],
    {
      message,
      ok = 'Ok',
      check,
    }: {
      message?: string;
      ok?: string;
      check?: (texts: Record<string, string>) => string | undefined | Promise<string | undefined>;
    } = {},
  ): Promise<Record<string, string> | undefined> {
    const inputs = questions.map(({ type = 'text', ...question }): AlertInput => ({
      ...question,
      ...(type === 'name' ? NAME : { type }),
    }));
    const handler = async (texts: Record<string, string>) => {
      const fault = await check?.(texts);
      if (fault) this.showToast(fault);
      return !fault;
    };
    const buttons = [CANCEL, { text: ok, role: 'ok', handler }];
    const { role, data } = await this.alert<{ values: Record<string, string> }>(title, message, buttons, inputs);
    return role === 'ok' ? data?.values : undefined;
  }

  /** Shows a sheet of actions at the foot of the screen; undefined when the user closes it. */
  async act<T>(title: string | undefined, actions: readonly Action<T>[]): Promise<T | undefined> {
    // The second of two quick taps may come before the sheet is visible: it must not open another one.
    if (this.acting) return undefined;
    this.acting = true;
    try {
      const buttons = actions.map(({ label, value, destructive, icon }): ActionSheetButton => ({
        text: label,
        icon,
        role: destructive ? 'destructive' : undefined,
        data: { value },
      }));
      const sheet = await this.overlays.sheet({
        header: title,
        buttons: [...buttons, { ...CANCEL, icon: actions[0]?.icon && close }],
      });
      const { data } = await this.backStack.show<{ value: T }>(sheet);
      return data?.value;
    } finally {
      this.acting = false;
    }
  }

  /**
   * Shows a loading sign in place of the one before. When it is `dismissable` or has `cancelled`, a tap beside it or
   * "back" closes it; otherwise it stays until it is hidden. The returned function hides this loading sign, but not one
   * that has replaced it.
   */
  presentLoading(text?: string, options: { dismissable?: boolean; cancelled?: () => void } = {}): () => void {
    const { cancelled, dismissable = !!cancelled } = options;
    this.hideLoading();
    const loader = this.overlays.loading({ message: text || 'Please wait...', backdropDismiss: dismissable });
    this.loader = loader;
    void loader.then(async (overlay) => {
      if (this.loader !== loader) {
        overlay.remove();
        return;
      }
      const { role } = await this.backStack.show(overlay, () => dismissable);
      if (role) cancelled?.();
    });
    return () => {
      if (this.loader === loader) this.hideLoading();
    };
  }

  /** Shows a loading sign only when the work takes longer than `after` milliseconds. The returned function hides it. */
  presentLoadingAfter(after: number, ...sign: Parameters<Messages['presentLoading']>): () => void {
    let hide: (() => void) | undefined;
    const slow = setTimeout(() => (hide = this.presentLoading(...sign)), after);
    return () => {
      clearTimeout(slow);
      hide?.();
    };
  }

  private hideLoading() {
    const loader = this.loader;
    this.loader = undefined;
    void loader?.then((overlay) => overlay.dismiss());
  }

  private async alert<Data = undefined>(
    title: string,
    message?: string,
    buttons: AlertButton[] = [],
    inputs: AlertInput[] = [],
    over?: Promise<unknown>,
  ) {
    const options = { header: title, message, buttons, inputs, backdropDismiss: false };
    const alert = await this.overlays.alert(options);
    // Scrolls a long list to the current choice.
    alert.addEventListener('ionAlertWillPresent', () =>
      requestAnimationFrame(() => alert.querySelector('[aria-checked="true"]')?.scrollIntoView({ block: 'center' })),
    );
    void over?.then(() => alert.dismiss(undefined, 'over'));
    const isTypedIn = () =>
      [...alert.querySelectorAll('input')].some((field, i) => field.value !== String(inputs[i]?.value ?? ''));
    return this.backStack.show<Data>(alert, () => !isTypedIn() || this.mayDiscard());
  }

  private async toast(message: string, duration: number): Promise<void> {
    const toast = await this.overlays.toast({ message, position: 'top', duration });
    void this.noticeOnScreen?.dismiss();
    this.noticeOnScreen = toast;
    void toast.onWillDismiss().then(() => this.notices.delete(message));
    // A tap on a notice goes to the button under it.
    toast.shadowRoot?.querySelector<HTMLElement>('.toast-wrapper')?.style.setProperty('pointer-events', 'none');
    await toast.present();
    await new Promise((resolve) => setTimeout(resolve, LONG_ENOUGH));
  }
}
