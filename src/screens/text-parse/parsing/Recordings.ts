import { makeAutoObservable } from 'mobx';
import { withoutFileScheme } from '@/media';
import { onLifecycle } from '@/services/lifecycle';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import { UserStore } from '@/services/user';
import { readOfAllUsers } from '@/services/user/personalData';

export interface Recording {
  path: string;
  /** The task that is making its text. */
  taskId?: string;
  /** It waits in the audio panel for the user to send it again. */
  hasFailed?: boolean;
  /** Made while nobody was logged in, and not sent since. */
  isGuests?: boolean;
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    'text-parse-recordings': Recording[];
  }
}

const KEY = 'text-parse-recordings';
const stored = (): Recording[] => getStorage(KEY) ?? [];

export const pathsOfKeptRecordings = (): string[] =>
  readOfAllUsers(KEY).flatMap((recordings) => (recordings ?? []).map(({ path }) => path));

/** Screen recordings that have no text yet. They cannot be made again, so they outlast a restart. */
export class Recordings {
  static readonly shared = single(() => new Recordings());

  list = stored();

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    onLifecycle('accountChanged', this.reload);
    onLifecycle('accountEntered', this.reload);
  }

  add(path: string): void {
    const isGuests = !UserStore.shared().isLogin || undefined;
    this.keep([...this.list, { path: withoutFileScheme(path), isGuests }]);
  }

  update(path: string, changes: Partial<Recording>): void {
    // By now somebody is logged in, and it is his.
    const isGuests = undefined;
    this.keep(this.list.map((one) => (one.path === path ? { ...one, isGuests, ...changes } : one)));
  }

  remove(uri: string): void {
    this.keep(this.list.filter(({ path }) => path !== withoutFileScheme(uri)));
  }

  private keep(list: Recording[]): void {
    this.list = list;
    setStorage(KEY, list);
  }

  private reload(): void {
    this.list = stored();
  }
}
