/*
 * Loads the detail of one record, either a credits record or a task record, depending on which id
 * was given. The screen calls setup when it opens and unload when it closes, because the
 * controller is shared between openings.
 */
import { makeAutoObservable } from 'mobx';
import { RemoteValue } from '@/services/RemoteValue';
import { single } from '@/services/single';
import { fetchCreditsRecordDetail, fetchTaskRecordDetail } from '../model/api';
import type { RecordDetailInfo } from '../model/types';

export class TaskRecordDetailController {
  static readonly shared = single(() => new TaskRecordDetailController());

  private order_id = '';
  private extra_id = '';
  /**
   * If both ids are set, order_id wins.
   */
  private readonly details = new RemoteValue<RecordDetailInfo>({
    fetch: () =>
      this.order_id
        ? fetchCreditsRecordDetail(this.order_id)
        : fetchTaskRecordDetail(this.extra_id),
  });

  constructor() {
    // The screen destructures these methods, so they must be bound.
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get info(): RecordDetailInfo | undefined {
    return this.details.value;
  }

  get hasFailed(): boolean {
    return this.details.hasFailed;
  }

  setup(ids: { order_id?: string | number; extra_id?: string }): void {
    this.unload();
    // An id of 0 becomes '0', which is truthy and still gets loaded.
    this.order_id = String(ids.order_id ?? '');
    this.extra_id = ids.extra_id ?? '';
    void this.fetchInfo();
  }

  unload(): void {
    this.details.reset();
  }

  async fetchInfo(): Promise<void> {
    if (this.order_id || this.extra_id) await this.details.load();
  }
}
