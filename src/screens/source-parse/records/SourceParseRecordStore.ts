import { makeAutoObservable } from 'mobx';
import { generateUID } from '@/media';
import { onLifecycle } from '@/services/lifecycle';
import { single } from '@/services/single';
import { getStorage, setArrayStorage, setStorage } from '@/services/storage';
import { unixSeconds } from '@/services/unixSeconds';

/** A link that the user had extracted. It never leaves the phone. */
export interface SourceParseRecord {
  uid: string;
  /** The text as it was sent. */
  content: string;
  /** The caption, or the author's name for a homepage. */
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

  /** The storage drops the oldest record of a full list. */
  addRecord({ content, text = '', poster }: RecordCover & { content: string }): void {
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
