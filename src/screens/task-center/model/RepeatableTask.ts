/*
 * Keeps the server's latest answer about a task and replaces it after each claim. The getters read
 * from that one answer, so counts, config and ticket stay consistent with each other.
 */
import { onLifecycle } from '@/services/lifecycle';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { RemoteValue } from '@/services/RemoteValue';
import { claim } from './claim';
import type { Counts, RepeatableTaskAnswer } from './types';

/**
 * Missing counts are taken as 0, so no counts at all give 0. A total of 10 with 3 used leaves 7.
 * The result is not clamped: 3 with 5 used gives -2.
 */
export const remainingOf = (counts: Counts | undefined): number =>
  (counts?.total_count ?? 0) - (counts?.user_count ?? 0);

type Call<Config> = () => Promise<RepeatableTaskAnswer<Config> | undefined>;

/** Task with several rewards per day. */
export class RepeatableTask<Config> {
  private readonly answer: RemoteValue<RepeatableTaskAnswer<Config>>;

  constructor(private readonly calls: { fetch: Call<Config>; claim: Call<Config> }) {
    this.answer = new RemoteValue({ fetch: calls.fetch });
    onLifecycle('accountChanged', this.answer.reset);
  }

  get info() {
    return this.answer.value?.task_info;
  }

  get ticketInfo() {
    return this.answer.value?.ticket_info;
  }

  get config(): Config | undefined {
    return this.info?.task_extra_config;
  }

  get hasFailed(): boolean {
    return this.answer.isMissing;
  }

  getInfo(): Promise<unknown> {
    return this.answer.refetch();
  }

  /** Claims one reward. */
  async active(): Promise<void> {
    // If the claim fails, `claim` reports it, reloads and rejects, so the lines below run only
    // after a success.
    const answer = await claim(this.calls.claim, () => this.getInfo());
    // An answer with `task_info` serves as the new state and saves a request. Otherwise a reload
    // starts, and the success message does not wait for it.
    if (answer?.task_info) this.answer.supersede(answer);
    else quietly(this.getInfo());
    showToast('奖励领取成功', { type: 'success' });
  }

  /** Drops the ticket information, because the user may earn one before he returns. */
  forgetTicket(): void {
    // Keeps the counts and the config on display while the ticket is unknown. Without them nothing
    // is worth keeping.
    if (this.info) this.answer.supersede({ task_info: this.info });
    else this.answer.reset();
  }
}
