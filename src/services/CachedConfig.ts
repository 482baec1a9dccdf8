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

export interface CachedConfigOptions<T> {
  cache: Cache<T>;
  fetch(): Promise<T | null | undefined>;
  /** Whether there is something to show; an answer without it is none. */
  hasContent?(value: T): boolean;
  /** After each answer of the server that was taken. */
  onLoad?(value: T): void;
}

const isObject = <T>(value: T): value is T & object => typeof value === 'object' && value !== null;

const isFilled = (value: unknown): boolean =>
  isObject(value) ? Object.values(value).some(isFilled) : value != null && value !== '';

/** Those that are drawn, or were when the drawing failed. */
const observed = new Set<CachedConfig<object>>();

/** A value that cannot be drawn keeps its screen from asking for the next one. */
export const reloadObservedConfigs = (): Promise<unknown> =>
  Promise.all([...observed].map((config) => config.load()));

/** A configuration that shows at once as it was last received, and then as the server has it now. */
export class CachedConfig<T extends object> {
  value: T | undefined = undefined;
  /** The server is being asked, whether there is a value to show meanwhile or not. */
  isLoading = false;
  /** The last request failed, or has left nothing to show; `value` is what it was before. */
  hasFailed = false;
  private running: Promise<T | undefined> | undefined = undefined;
  private readonly requests = latest();

  constructor(private readonly options: CachedConfigOptions<T>) {
    this.readCache();
    makeAutoObservable<this, 'options' | 'running' | 'requests'>(
      this,
      { value: observableRef, options: false, running: false, requests: false },
      { autoBind: true },
    );
    onBecomeObserved(this, 'value', () => observed.add(this));
    onBecomeUnobserved(this, 'value', () => observed.delete(this));
  }

  /** Asks the server, and never rejects: a failure keeps what is known. */
  async load(): Promise<void> {
    await this.fetch().catch(logError);
  }

  /** The same for a caller that tells of a failure; gives nothing for an empty answer. Calls share one request. */
  fetch(): Promise<T | undefined> {
    this.running ??= this.request();
    return this.running;
  }

  /** A change of the app's own; it holds until the server's next answer. */
  set(value: T): void {
    this.value = value;
    this.options.cache.write(value);
  }

  /** For another account: drops what is under way, and shows what the cache holds now. */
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
      this.options.cache.write(value);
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
    this.value = this.take(this.options.cache.read());
  }

  private take(value: T | null | undefined): T | undefined {
    const { hasContent = isFilled } = this.options;
    return isObject(value) && hasContent(value) ? value : undefined;
  }
}
