import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { claim } from './claim';
import { ServerState } from './ServerState';
import type { Counts, RepeatableTaskAnswer } from './types';

export const remainingOf = (counts: Counts | undefined): number =>
  (counts?.total_count ?? 0) - (counts?.user_count ?? 0);

type Call<Config> = () => Promise<RepeatableTaskAnswer<Config> | undefined>;

/** Task with several rewards per day. */
export class RepeatableTask<Config> {
  private readonly state = new ServerState<RepeatableTaskAnswer<Config>>();

  constructor(private readonly calls: { fetch: Call<Config>; claim: Call<Config> }) {}

  get info() {
    return this.state.value?.task_info;
  }

  get ticketInfo() {
    return this.state.value?.ticket_info;
  }

  get config(): Config | undefined {
    return this.info?.task_extra_config;
  }

  get hasFailed(): boolean {
    return this.state.hasFailed;
  }

  getInfo(): Promise<void> {
    return this.state.load(this.calls.fetch);
  }

  /** Claims one reward. */
  async active(): Promise<void> {
    const answer = await claim(this.calls.claim, () => this.getInfo());
    if (answer?.task_info) this.state.set(answer);
    else quietly(this.getInfo());
    showToast('奖励领取成功', { type: 'success' });
  }

  /** Drops the ticket information, because the user may earn one before he returns. */
  forgetTicket(): void {
    this.state.set(this.info ? { task_info: this.info } : null);
  }
}
