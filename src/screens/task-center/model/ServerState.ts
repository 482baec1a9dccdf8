import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { latest } from '@/services/latest';
import { onLifecycle } from '@/services/lifecycle';

/** What the server last said of the user's task. It outlives the screen, but not the account. */
export class ServerState<T> {
  value: T | null = null;
  /** Nothing is known, and the last request has not changed that. */
  hasFailed = false;
  private readonly requests = latest();

  constructor() {
    makeAutoObservable<this, 'requests'>(
      this,
      { value: observableRef, requests: false },
      { autoBind: true },
    );
    onLifecycle('accountChanged', this.clear);
  }

  /** Rejects when the request does. An empty answer keeps what is known. */
  async load(fetch: () => Promise<T | undefined>): Promise<void> {
    const isLatest = this.requests.begin();
    this.hasFailed = false;
    try {
      const value = await fetch();
      if (value && isLatest()) this.set(value);
    } finally {
      runInAction(() => {
        if (isLatest()) this.hasFailed = !this.value;
      });
    }
  }

  /** Loads that are under way are older than this, and are dropped. */
  set(value: T | null): void {
    this.requests.drop();
    this.value = value;
    this.hasFailed = false;
  }

  clear(): void {
    this.set(null);
  }
}
