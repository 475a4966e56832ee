import { computed, DestroyRef, effect, ElementRef, ErrorHandler, inject, signal, untracked } from '@angular/core';
import { Messages } from '../navigation/messages';
import { failed, given, RequestFailure, unlessEmpty } from '../records/given';
import { GlobalProvider } from './global-provider';

/**
 * Why a load has no value, when the service doesn't say it. The words are shown in its place. They aren't refusals, so
 * their status isn't 200.
 */
export const NOTHING = new RequestFailure('No Data', 204);
export const OFFLINE = new RequestFailure('No Network Connection', 0);
export const UNKNOWN = new RequestFailure('Unknown Error', 500);

/** Matches a page or tab that is covered by another one. */
const OUT_OF_SIGHT = '.ion-page-hidden, [hidden]';

/**
 * Makes a request, and holds its value, or the reason why there is none. Almost every page has one or more:
 *
 *     readonly news = new Load(() => this.match.getNews(), 'we are unable to load the News List, please try again').follow();
 *
 * `run()` asks again, and so does a network that comes back. A late reply never replaces a newer one.
 */
export class Load<Reply, Value = Exclude<Reply, undefined | RequestFailure>> {
  protected readonly global = inject(GlobalProvider);
  protected readonly messages = inject(Messages);
  private readonly errors = inject(ErrorHandler);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef, { optional: true })?.nativeElement;
  private readonly current = signal<Value | undefined>(undefined);
  private readonly running = signal(false);
  private readonly problem = signal<RequestFailure | undefined>(undefined);
  private newestRun = 0;
  /** The newest run that was answered; replies to it and to earlier ones are dropped. */
  private answeredRun = 0;
  private readonly waiting: (() => void)[] = [];

  readonly value = computed(() => this.shown());
  readonly loading = this.running.asReadonly();
  /** Shown in place of the value; unset while there is a value. */
  readonly status = computed(() => (this.value() === undefined ? this.problem() : undefined));
  /** True when the service has nothing there. Some loads keep their older value then. */
  readonly isEmpty = computed(() => this.problem() === NOTHING);
  /** Why the last request failed, while an older value is still on screen. */
  readonly stale = computed(() => (this.value() === undefined ? undefined : this.problem()));

  /**
   * @param request one request of the service's clients; undefined while something is missing that it needs
   * @param alert shown, or called, when the request fails although the device is online
   * @param keepsValue whether an empty reply leaves the value of an earlier one on screen
   */
  constructor(
    private readonly request: () => Promise<Reply> | undefined,
    private readonly alert?: string | (() => void),
    private readonly keepsValue = false,
  ) {
    effect(() => {
      // This effect runs a little late: the network may be lost again.
      if (!this.global.isOnline()) return;
      if (untracked(this.problem) === OFFLINE) untracked(() => void this.run());
    });
  }

  /**
   * Makes the request when the page has its parameters, and again when a signal changes that the request has read
   * before its first `await`. The old value disappears at once, so that it never stands under the name of another
   * series.
   */
  follow(): this {
    this.running.set(true);
    const returned = signal(0);
    effect(() => {
      returned();
      // A covered page makes the request when it is visible again.
      const page = this.isInSight() ? undefined : this.element?.closest('.ion-page');
      if (page) {
        page.addEventListener('ionViewWillEnter', () => returned.update((times) => times + 1), { once: true });
        return;
      }
      void this.runAnew();
    });
    return this;
  }

  /** Makes the request again. The old value disappears at once. */
  runAnew(): Promise<boolean> {
    this.set(undefined);
    return this.run();
  }

  /**
   * Makes the request; true when a value came. Until then the earlier value stays on screen.
   *
   * | the reply                                      | shows                                                       |
   * | ---------------------------------------------- | ----------------------------------------------------------- |
   * | a value                                        | the value, also while a newer run is under way              |
   * | any, after a newer run was answered            | nothing of this reply                                       |
   * | no value, while a newer run is under way       | nothing of this reply                                       |
   * | nothing, or an empty list                      | "No Data"                                                   |
   * | a refusal                                      | the service's reason, or the earlier value                  |
   * | a failure, online                              | an alert, and "Unknown Error" or the earlier value          |
   * | a failure, offline                             | "No Network Connection", or the earlier value or a copy     |
   */
  async run(): Promise<boolean> {
    const run = ++this.newestRun;
    this.running.set(true);
    const asked = this.ask();
    // Something that the request needs is still missing. With `follow()` it is made later.
    if (!asked) return false;
    // The reply may never come. Then this run ends with a newer one.
    const reply = unlessEmpty(await Promise.race([asked, this.ended()]));
    if (!this.isAwaited(run)) return false;
    if (given(reply)) {
      this.end(undefined, reply as unknown as Value, run);
      return true;
    }
    if (run < this.newestRun) return false;
    if (!failed(reply)) {
      this.end(NOTHING, this.keepsValue ? this.shown() : undefined);
      return false;
    }

    const isOnline = this.global.isOnline();
    const left = await (isOnline && reply.status ? this.leftByFailure() : this.leftOffline());
    if (run < this.newestRun || !this.isAwaited(run)) return false;
    // When the service can't be reached, and an older value is on screen, no alert is shown.
    const isOffline = !isOnline || (!reply.status && left !== undefined);
    if (!isOffline && !reply.reason) this.tell();
    this.end(isOffline ? OFFLINE : reply.reason ? reply : UNKNOWN, left);
    return false;
  }

  /** Resolves when the current run ends; without one, starts a new run. */
  join(): Promise<void> {
    if (!this.running()) void this.run();
    return this.ended();
  }

  /** Shows a value that didn't come from the service. */
  set(value: Value | undefined) {
    this.end(undefined, value);
  }

  /** For a value to show until the reply comes. Call the returned function with it; true when the value is shown. */
  protected standIn(): (value: Value | undefined) => boolean {
    const run = this.newestRun;
    return (value) => {
      if (value === undefined || this.shown() !== undefined || !this.isAwaited(run)) return false;
      this.show(value);
      return true;
    };
  }

  /** The value to show after a failed request: the one on screen, unless a subclass has another. */
  protected leftByFailure(): Value | undefined | Promise<Value | undefined> {
    return this.shown();
  }

  /** The value to show when the device is offline: the one on screen, unless a subclass has another. */
  protected leftOffline(): Value | undefined | Promise<Value | undefined> {
    return this.shown();
  }

  /** The value on screen. It is held here, unless a subclass shares it with others. */
  protected shown(): Value | undefined {
    return this.current();
  }

  protected show(value: Value | undefined) {
    this.current.set(value);
  }

  /** An exception, for example in reading the reply, counts as a failure. */
  private ask(): Promise<Reply | RequestFailure> | undefined {
    const unreadable = (error: unknown) => {
      this.errors.handleError(error);
      return new RequestFailure();
    };
    try {
      return this.request()?.catch(unreadable);
    } catch (error) {
      return Promise.resolve(unreadable(error));
    }
  }

  /** Resolves when no run is under way any more. */
  private ended(): Promise<void> {
    return new Promise((resolve) => this.waiting.push(resolve));
  }

  private isAwaited(run: number) {
    return run > this.answeredRun && !this.destroyRef.destroyed;
  }

  private end(problem: RequestFailure | undefined, value: Value | undefined, run = this.newestRun) {
    this.answeredRun = run;
    this.running.set(run < this.newestRun);
    this.problem.set(problem);
    this.show(value);
    queueMicrotask(() => {
      if (!this.running()) for (const resolve of this.waiting.splice(0)) resolve();
    });
  }

  private tell() {
    if (!this.isInSight()) return;
    if (typeof this.alert === 'string') this.messages.showError('Oops!!!', this.alert);
    else this.alert?.();
  }

  private isInSight() {
    return !this.element?.closest(OUT_OF_SIGHT);
  }
}

/** The parts of a load that a status card needs. */
export type LoadView<Value = unknown> = Pick<Load<unknown, Value>, 'value' | 'status' | 'loading' | 'run'>;
