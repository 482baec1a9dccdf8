import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { latest } from '@/services/latest';
import { onLifecycle } from '@/services/lifecycle';

/**
 * Latest state of the user's task on the server. Kept when the screen closes, but not after a
 * change of account.
 */
export class ServerState<T> {
  value: T | null = null;
  /** Whether there is no value because the last request has failed. */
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

  /** Rejects if the request fails. An empty response keeps the current value. */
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

  /** Drops pending requests, because their responses would be older. */
  set(value: T | null): void {
    this.requests.drop();
    this.value = value;
    this.hasFailed = false;
  }

  clear(): void {
    this.set(null);
  }
}
