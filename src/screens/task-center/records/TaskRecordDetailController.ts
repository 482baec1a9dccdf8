import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { latest } from '@/services/latest';
import { single } from '@/services/single';
import { fetchCreditsRecordDetail, fetchTaskRecordDetail } from '../model/api';
import type { RecordDetailInfo } from '../model/types';

export class TaskRecordDetailController {
  static readonly shared = single(() => new TaskRecordDetailController());

  info: RecordDetailInfo | null = null;
  hasFailed = false;
  private order_id = '';
  private extra_id = '';
  private readonly requests = latest();

  constructor() {
    makeAutoObservable<this, 'requests'>(
      this,
      { info: observableRef, requests: false },
      { autoBind: true },
    );
  }

  setup(ids: { order_id?: string | number; extra_id?: string }): void {
    this.unload();
    this.order_id = String(ids.order_id ?? '');
    this.extra_id = ids.extra_id ?? '';
    void this.fetchInfo();
  }

  unload(): void {
    this.requests.drop();
    this.info = null;
    this.hasFailed = false;
  }

  async fetchInfo(): Promise<void> {
    if (!this.order_id && !this.extra_id) return;
    const isLatest = this.requests.begin();
    this.hasFailed = false;
    const answer = this.order_id
      ? fetchCreditsRecordDetail(this.order_id)
      : fetchTaskRecordDetail(this.extra_id);
    const info = await answer.catch(() => null);
    if (!isLatest()) return;
    runInAction(() => {
      this.info = info ?? null;
      this.hasFailed = !info;
    });
  }
}
