import { makeAutoObservable } from 'mobx';
import { generateUID } from '@/media';
import { onLifecycle } from '@/services/lifecycle';
import { single } from '@/services/single';
import { getStorage, setArrayStorage, setStorage } from '@/services/storage';
import { unixSeconds } from '@/services/unixSeconds';
import { Session } from '@/services/user/session';

/** An extracted link in the user's history, which is only stored on this phone. */
export interface SourceParseRecord {
  uid: string;
  /** The text that was sent to the server. */
  content: string;
  /** The post's text, or the name of a homepage's author. */
  text: string;
  poster?: string;
  /** Unix seconds. */
  createTime: number;
}

export type RecordCover = Partial<Pick<SourceParseRecord, 'text' | 'poster'>>;

declare module '@/services/storage/keys' {
  interface StoredValues {
    'source-parse-records': SourceParseRecord[];
  }
}

const storageKey = 'source-parse-records';

const stored = (): SourceParseRecord[] => {
  const list = getStorage(storageKey);
  return Array.isArray(list) ? list : [];
};

export class SourceParseRecordStore {
  static readonly shared = single(() => new SourceParseRecordStore());

  /** Newest first. */
  recordList = stored();

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    onLifecycle('accountChanged', this.reload);
    onLifecycle('accountEntered', this.reload);
  }

  /**
   * The storage limits the length of the list. Without a login, it has expired during the request:
   * the record would turn up in the next account.
   */
  addRecord({ content, text = '', poster }: RecordCover & { content: string }): void {
    if (!Session.shared().isLogin) return;
    const createTime = unixSeconds();
    setArrayStorage(storageKey, { uid: generateUID(), content, text, poster, createTime });
    this.reload();
  }

  removeRecord(uid: string): void {
    this.write(this.recordList.filter((record) => record.uid !== uid));
  }

  clearAllRecords(): void {
    this.write([]);
  }

  private reload(): void {
    this.recordList = stored();
  }

  private write(list: SourceParseRecord[]): void {
    this.recordList = list;
    setStorage(storageKey, list);
  }
}
