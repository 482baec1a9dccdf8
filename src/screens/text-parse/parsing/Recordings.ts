import { makeAutoObservable } from 'mobx';
import { withoutFileScheme } from '@/media';
import { onLifecycle } from '@/services/lifecycle';
import { single } from '@/services/single';
import { getStorage, setStorage } from '@/services/storage';
import { UserStore } from '@/services/user';
import { readOfAllUsers } from '@/services/user/personalData';

export interface Recording {
  path: string;
  /** Id of the task that transcribes it. */
  taskId?: string;
  /** Whether it is in the audio panel, where the user can send it again. */
  hasFailed?: boolean;
  /** Whether it was recorded without a login, and hasn't been sent since. */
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

export function isOfOtherAccount(uri: string): boolean {
  const path = withoutFileScheme(uri);
  return pathsOfKeptRecordings().includes(path) && !stored().some((one) => one.path === path);
}

/** Screen recordings without a transcript. They are stored, because they cannot be repeated. */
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
    // Only a logged-in user sends recordings, so it belongs to him now.
    const isGuests = undefined;
    this.keep(this.list.map((one) => (one.path === path ? { ...one, isGuests, ...changes } : one)));
  }

  has(uri: string): boolean {
    return this.list.some(({ path }) => path === withoutFileScheme(uri));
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
