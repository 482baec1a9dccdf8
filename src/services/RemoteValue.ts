import {
  makeAutoObservable,
  observableRef,
  onBecomeObserved,
  onBecomeUnobserved,
  runInAction,
} from 'mobx';
import { latest } from './latest';
import { logError } from './logError';
import type { Cache } from './storage';

export interface RemoteValueOptions<T> {
  fetch(): Promise<T | null | undefined>;
  /** Shows the last good response until the server's next one. */
  cache?: Cache<T>;
  /**
   * Whether a response has anything to show; one without is ignored and `value` stays. By default,
   * an empty record does not replace a cached one.
   */
  hasContent?(value: T): boolean;
  /** Called with each server response that was accepted. */
  onLoad?(value: T): void;
}

const isObject = <T>(value: T): value is T & object => typeof value === 'object' && value !== null;

const isFilled = (value: unknown): boolean =>
  isObject(value) ? Object.values(value).some(isFilled) : value != null && value !== '';

/** Those that a component renders now, or rendered until the render crashed. */
const observed = new Set<RemoteValue<object>>();

/** For error boundaries: a component that crashed on a bad value cannot reload it itself. */
export const reloadObservedValues = (): Promise<unknown> =>
  Promise.all([...observed].map((remote) => remote.load()));

/** A record of the server, whether it is loading, and whether that has failed. */
export class RemoteValue<T extends object> {
  value: T | undefined = undefined;
  /** A request is running. `value` may be set meanwhile. */
  isLoading = false;
  /**
   * The last request failed, or there is still nothing to show. `value` keeps its earlier content.
   */
  hasFailed = false;
  private running: Promise<T | undefined> | undefined = undefined;
  private readonly requests = latest();

  constructor(private readonly options: RemoteValueOptions<T>) {
    this.readCache();
    makeAutoObservable<this, 'options' | 'running' | 'requests'>(
      this,
      { value: observableRef, options: false, running: false, requests: false },
      { autoBind: true },
    );
    onBecomeObserved(this, 'value', () => observed.add(this));
    onBecomeUnobserved(this, 'value', () => observed.delete(this));
  }

  /** Whether the last request failed, and no earlier value can be shown in its place. */
  get isMissing(): boolean {
    return this.hasFailed && !this.value;
  }

  /** Reloads from the server. Never rejects: a failure is logged and `value` stays. */
  async load(): Promise<void> {
    await this.fetch().catch(logError);
  }

  /**
   * Like `load`, but rejects on failure. Returns undefined for an empty response; concurrent calls
   * share one request.
   */
  fetch(): Promise<T | undefined> {
    return this.running ?? this.refetch();
  }

  /** Like `fetch`, but ignores a pending response, which may be older than the user's last action. */
  refetch(): Promise<T | undefined> {
    this.running = this.request();
    return this.running;
  }

  /** Sets the value locally; the next server response overwrites it. */
  set(value: T): void {
    this.value = value;
    this.options.cache?.write(value);
  }

  /** Sets a value that came with another response. Pending ones are older and ignored. */
  supersede(value: T): void {
    this.reset();
    this.set(value);
  }

  /**
   * To be called after a change of account or of the record to fetch. Ignores a pending response, and
   * reloads the value from the cache.
   */
  reset(): void {
    this.requests.drop();
    this.finish(false);
    this.readCache();
  }

  private async request(): Promise<T | undefined> {
    const isLatest = this.requests.begin();
    this.isLoading = true;
    this.hasFailed = false;
    const answer = await this.options.fetch().catch((error) => {
      if (isLatest()) this.finish(true);
      throw error;
    });
    if (!isLatest()) return undefined;
    const value = this.take(answer);
    runInAction(() => {
      this.value = value ?? this.value;
      this.finish(!this.value);
    });
    if (value) {
      this.options.cache?.write(value);
      this.options.onLoad?.(value);
    }
    return value;
  }

  private finish(hasFailed: boolean): void {
    this.running = undefined;
    this.isLoading = false;
    this.hasFailed = hasFailed;
  }

  private readCache(): void {
    this.value = this.take(this.options.cache?.read());
  }

  private take(value: T | null | undefined): T | undefined {
    const { cache, hasContent = cache ? isFilled : () => true } = this.options;
    return isObject(value) && hasContent(value) ? value : undefined;
  }
}
