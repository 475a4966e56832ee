import { computed, inject, signal } from '@angular/core';
import { given, type NoValue } from './given';
import { GlobalProvider } from './global-provider';

export type LoadStatus = 'Unknown Error' | 'No Network Connection' | 'No Data';

/**
 * A request on its way, its value, and what to tell when there is none. Almost every screen shows one or more:
 *
 *     readonly news = new Load(() => this.match.getNews(), 'we are unable to load the News List, please try again');
 *
 * `run()` asks again; of several runs only the newest one counts, so a late reply never replaces a newer one.
 */
export class Load<Reply, Value = Exclude<Reply, NoValue>> {
  protected readonly global = inject(GlobalProvider);
  private readonly current = signal<Value | undefined>(undefined);
  private readonly running = signal(false);
  private readonly problem = signal<LoadStatus | undefined>(undefined);
  private newest = 0;

  readonly value = this.current.asReadonly();
  readonly loading = this.running.asReadonly();
  /** For the card in the value's place; unset while there is a value. */
  readonly status = computed(() => (this.current() === undefined ? this.problem() : undefined));
  /** Why the value on screen could not be renewed. */
  readonly stale = computed(() => (this.current() === undefined ? undefined : this.problem()));

  /**
   * @param request one request of the service's clients
   * @param alert shown when the request fails although the device is online
   * @param keeps whether an empty reply leaves the value of an earlier one on screen
   */
  constructor(
    private readonly request: () => Promise<Reply>,
    private readonly alert?: string,
    private readonly keeps = false,
  ) {}

  /** True when a value came. The value of an earlier run stays on screen until then. */
  async run(): Promise<boolean> {
    const run = ++this.newest;
    this.running.set(true);
    const reply = await this.request();
    if (run !== this.newest) return false;
    if (given(reply)) {
      this.running.set(false);
      this.current.set(reply as unknown as Value);
      this.problem.set(undefined);
      return true;
    }
    const failed = reply === 'error' || reply === 'noNetwork' || reply === 'noResponse';
    const online = this.global.isNetworkConnected();
    const left = this.keeps ? this.current() : undefined;
    const instead = failed ? await this.afterFailure(online) : left;
    if (run !== this.newest) return false;
    this.running.set(false);
    this.problem.set(!failed ? 'No Data' : online ? 'Unknown Error' : 'No Network Connection');
    this.current.set(instead);
    return false;
  }

  /** Tells of a failed request, and says what shows from now on: here what showed before. */
  protected afterFailure(online: boolean): Value | undefined | Promise<Value | undefined> {
    if (online && this.alert) this.global.showError('Oops!!!', this.alert);
    return this.current();
  }

  /** Something to look at while an answer is on its way. */
  protected show(value: Value | undefined) {
    this.current.set(value);
  }

  /** Puts a value there that didn't come from the service: one kept on the device. */
  set(value: Value | undefined) {
    this.newest++;
    this.running.set(false);
    this.problem.set(undefined);
    this.current.set(value);
  }
}

/** What a card shows of a load. */
export type LoadView<Value = unknown> = Pick<Load<unknown, Value>, 'value' | 'status' | 'loading' | 'run'>;
