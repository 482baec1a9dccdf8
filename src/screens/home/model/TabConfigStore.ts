import { action, actionBound, makeObservable, observable } from 'mobx';
import { RemoteValue, type RemoteValueOptions } from '@/services/RemoteValue';

/** Config of a tab of Home: first the cached one, then the server's. */
export class TabConfigStore<Config extends object> {
  refreshing = false;
  /** Whether there is no content yet, and a request is pending or about to start. */
  loading: boolean;
  private readonly cached: RemoteValue<Config>;

  constructor(options: RemoteValueOptions<Config>) {
    this.cached = new RemoteValue(options);
    this.loading = !this.config;
    makeObservable<TabConfigStore<Config>, 'finish'>(this, {
      refreshing: observable,
      loading: observable,
      fetchData: actionBound,
      refresh: actionBound,
      finish: action,
    });
  }

  get config(): Config | undefined {
    return this.cached.value;
  }

  async fetchData(): Promise<void> {
    this.loading = !this.config;
    await this.cached.load();
    this.finish();
  }

  async refresh(): Promise<void> {
    this.refreshing = true;
    await this.cached.load();
    this.finish();
  }

  private finish(): void {
    this.loading = false;
    this.refreshing = false;
  }
}
