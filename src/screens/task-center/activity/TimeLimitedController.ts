/*
 * Holds the state of the limited-time activity page: which activity is open, and its latest
 * information from the server. The screen calls setup with its route parameters and then focus,
 * which fetches. The action button either claims the reward or opens the next unmet condition,
 * depending on the status. The parameters object also serves as the identity of the current
 * activity while a claim is running.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { DeepLinkControllerStatic } from '@/services/deepLinks';
import { onLifecycle } from '@/services/lifecycle';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { RemoteValue } from '@/services/RemoteValue';
import type { Routes } from '@/services/routes';
import { single } from '@/services/single';
import { fetchTimeActivityInfo, requestTimeActivityActive } from '../model/api';
import { claim } from '../model/claim';
import { type ActivityInfo, type ActivityParams, ActivityStatus } from '../model/types';

export class TimeLimitedController {
  static readonly shared = single(() => new TimeLimitedController());

  params: ActivityParams | null = null;
  private readonly state = new RemoteValue<ActivityInfo>({
    fetch: async () => this.params && fetchTimeActivityInfo(this.params),
  });

  constructor() {
    // The parameters are replaced as a whole, so tracking the reference is enough. autoBind is
    // needed because methods are handed out bare, such as getInfo to claim below.
    makeAutoObservable(this, { params: observableRef }, { autoBind: true });
    onLifecycle('accountChanged', this.state.reset);
  }

  get info(): ActivityInfo | undefined {
    return this.state.value;
  }

  /** Whether the first request for this activity is pending. */
  get loading(): boolean {
    return !!this.params && !this.info && !this.state.hasFailed;
  }

  setup(routeParams: NonNullable<Routes['TimeLimited']>): void {
    // The parameters may be nested one level deeper: { params: { task_id: '7' } } and { task_id:
    // '7' } open the same activity.
    const given = routeParams.params?.task_id ? routeParams.params : routeParams;
    const { task_id = '', task_type = '' } = given;
    // Reopening the same activity keeps its information, so the page can show it during the
    // refetch.
    if (task_id === this.params?.task_id && task_type === this.params.task_type) return;
    this.params = { task_id, task_type };
    this.state.reset();
  }

  focus(): void {
    quietly(this.getInfo());
  }

  async getInfo(): Promise<void> {
    if (this.params) await this.state.refetch();
  }

  didActionButtonClicked(): void {
    if (this.info?.status === ActivityStatus.Claimable) quietly(this.active());
    else if (this.info?.status === ActivityStatus.Open) this.openNextCondition();
  }

  async active(): Promise<void> {
    const { params } = this;
    if (!params) return;
    // If claim rejects, the success message and the update below are skipped.
    const info = (await claim(() => requestTimeActivityActive(params), this.getInfo))?.task_info;
    showToast('领取成功', { type: 'success' });
    // The user may have opened another activity during the request, and this result must not
    // overwrite its information.
    if (params !== this.params) return;
    if (info) this.state.supersede(info);
    else await this.getInfo();
  }

  private openNextCondition(): void {
    // Picks the first condition that isn't met. Missing counts are 0, so 1 of 3 is unmet, while a
    // condition without a target counts as met.
    const next = this.info?.conditions_list?.find(
      ({ user_count = 0, target_count = 0 }) => user_count < target_count,
    );
    if (next?.dp_actions?.length) DeepLinkControllerStatic.doActions(next.dp_actions);
    else showToast('请先完成任务条件', { type: 'info' });
  }
}
