import { computed, DestroyRef, effect, ElementRef, ErrorHandler, inject, signal, untracked } from '@angular/core';
import { line } from '../device/connectivity';
import { Messages } from '../navigation/messages';
import { failed, given, isRefusal, type Failure, type NoValue, Refused, refused } from '../records/given';
import { GlobalProvider } from './global-provider';

/** "Unknown Error", "No Network Connection", "No Data", or in the service's own words why it refuses. */
export type LoadStatus = string;

/** A page or tab that is covered by another one. */
const OUT_OF_SIGHT = '.ion-page-hidden, [hidden]';

/**
 * A request on its way, its value, and what to tell when there is none. Almost every screen shows one or more:
 *
 *     readonly news = new Load(() => this.match.getNews(), 'we are unable to load the News List, please try again').follow();
 *
 * `run()` asks again, and so does a network that comes back. A late reply never replaces a newer one, nor one to
 * another question.
 */
export class Load<Reply, Value = Exclude<Reply, NoValue>> {
  protected readonly global = inject(GlobalProvider);
  protected readonly messages = inject(Messages);
  private readonly errors = inject(ErrorHandler);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef, { optional: true })?.nativeElement;
  private readonly current = signal<Value | undefined>(undefined);
  private readonly running = signal(false);
  private readonly problem = signal<LoadStatus | undefined>(undefined);
  private asked = 0;
  /** The newest run whose reply counts; those up to it come too late. */
  private answered = 0;
  private readonly waiting: (() => void)[] = [];

  readonly value = this.current.asReadonly();
  readonly loading = this.running.asReadonly();
  /** For the card in the value's place; unset while there is a value. */
  readonly status = computed(() => (this.current() === undefined ? this.problem() : undefined));
  /** Why the last request failed, while an older value is still on screen. */
  readonly stale = computed(() => (this.current() === undefined ? undefined : this.problem()));

  /**
   * @param request one request of the service's clients; none while there is nothing to ask with
   * @param alert shown, or called, when the request fails although the device is online
   * @param keeps whether an empty reply leaves the value of an earlier one on screen
   */
  constructor(
    private readonly request: () => Promise<Reply> | undefined,
    private readonly alert?: string | (() => void),
    private readonly keeps = false,
  ) {
    effect(() => {
      // Told of late, the network may have gone again.
      if (!this.global.isOnline()) return;
      if (untracked(this.problem) === 'No Network Connection') untracked(() => void this.run());
    });
  }

  /**
   * Asks as soon as the page has its parameters, and again when a signal changes that it asked with: one read before
   * the request's first `await`. Until the new answer comes nothing shows, never one series under the name of another.
   */
  follow(): this {
    this.running.set(true);
    const returned = signal(0);
    effect(() => {
      returned();
      // A covered page asks when it is seen again.
      const page = this.isInSight() ? undefined : this.element?.closest('.ion-page');
      if (page) {
        page.addEventListener('ionViewWillEnter', () => returned.update((times) => times + 1), { once: true });
        return;
      }
      void this.runAnew();
    });
    return this;
  }

  /** Asks again and clears the screen first: the old value must not stand there while the new one loads. */
  runAnew(): Promise<boolean> {
    this.set(undefined);
    return this.run();
  }

  /**
   * True when a value came. The value of an earlier run stays on screen until then.
   *
   * | the reply                                      | shows                                                       |
   * | ---------------------------------------------- | ----------------------------------------------------------- |
   * | a value                                        | the value, also while a newer run is under way              |
   * | a value or not, but a newer run was answered   | nothing of it; nor does what is no value while a newer runs |
   * | nothing                                        | "No Data"                                                   |
   * | a refusal                                      | the service's reason, or the earlier value                  |
   * | a failure, online                              | an alert, and "Unknown Error" or the earlier value          |
   * | a failure, offline                             | "No Network Connection", or the earlier value or a copy     |
   */
  async run(): Promise<boolean> {
    const run = ++this.asked;
    this.running.set(true);
    const asked = this.ask();
    // There is nothing to ask with yet. A load that follows asks by itself later.
    if (!asked) return false;
    const reply = plainly(await asked);
    const isLineOpen = line.isOpen;
    if (!this.isAwaited(run)) return false;
    if (given(reply)) {
      this.end(undefined, reply as unknown as Value, run);
      return true;
    }
    if (run < this.asked) return false;
    if (!failed(reply)) {
      this.end('No Data', this.keeps ? this.current() : undefined);
      return false;
    }

    const isOnline = this.global.isOnline();
    const left = await (isOnline && isLineOpen ? this.leftByFailure() : this.leftOffline());
    if (run < this.asked || !this.isAwaited(run)) return false;
    // No alert while the service can't be reached, if an older value is on screen.
    const isOffline = !isOnline || (!isLineOpen && left !== undefined);
    const reason = reply instanceof Refused ? reply.reason : undefined;
    if (!isOffline && !reason && reply !== 'told') this.tell();
    this.end(isOffline ? 'No Network Connection' : (reason ?? 'Unknown Error'), left);
    return false;
  }

  /** Resolves at the end of what is under way, or else of a new run. */
  join(): Promise<void> {
    if (!this.running()) void this.run();
    return new Promise((resolve) => this.waiting.push(resolve));
  }

  /** Puts a value there that didn't come from the service. */
  set(value: Value | undefined) {
    this.end(undefined, value);
  }

  /** Something to look at while the answer to the latest run is on its way. */
  protected standIn(): (value: Value | undefined) => boolean {
    const run = this.asked;
    return (value) => {
      if (value === undefined || this.current() !== undefined || !this.isAwaited(run)) return false;
      this.current.set(value);
      return true;
    };
  }

  /** The value to show after a request that failed. Here: the one that is on screen. */
  protected leftByFailure(): Value | undefined | Promise<Value | undefined> {
    return this.current();
  }

  /** The value to show when the device is offline. Here: the one that is on screen. */
  protected leftOffline(): Value | undefined | Promise<Value | undefined> {
    return this.current();
  }

  /** A reply that can't be read is as good as none. */
  private ask(): Promise<Reply | 'error'> | undefined {
    const unreadable = (error: unknown) => {
      this.errors.handleError(error);
      return 'error' as const;
    };
    try {
      return this.request()?.catch(unreadable);
    } catch (error) {
      return Promise.resolve(unreadable(error));
    }
  }

  private isAwaited(run: number) {
    return run > this.answered && !this.destroyRef.destroyed;
  }

  private end(problem: LoadStatus | undefined, value: Value | undefined, run = this.asked) {
    this.answered = run;
    this.running.set(run < this.asked);
    this.problem.set(problem);
    this.current.set(value);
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

/** For a failure some requests deliver the same as for an empty list, and a refusal may come as the service wrote it. */
export function plainly<Reply>(reply: Reply): Reply | Failure {
  if (isRefusal(reply)) return refused(reply);
  // The request has told of it, or nobody needs to hear.
  return line.hasFailed && !given(reply) && !failed(reply) ? 'told' : reply;
}

/** What a card shows of a load. */
export type LoadView<Value = unknown> = Pick<Load<unknown, Value>, 'value' | 'status' | 'loading' | 'run'>;
