import { makeAutoObservable } from 'mobx';
import { NoSoundError } from '@/media';
import { latest } from '@/services/latest';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { UserStore } from '@/services/user';
import { afterInteractions } from '@/services/waiting';
import { isRefusalHandled } from '@/tasks';

/**
 * Dialog for a running search. Closing it does not cancel the request, but its result is ignored.
 */
export class VoiceWait {
  dialog: 'waiting' | 'failed' | undefined = undefined;
  private readonly runs = latest();

  constructor() {
    makeAutoObservable<this, 'runs'>(this, { runs: false }, { autoBind: true });
  }

  /** `missing` is an error message about missing input. It is shown instead of starting. */
  async start(missing: string | undefined, work: () => Promise<void>): Promise<void> {
    if (this.dialog || !UserStore.shared().checkLogin()) return;
    if (missing) return void showToast(missing);
    const isLatest = this.runs.begin();
    this.show('waiting');
    const react = await work().then(
      () => () => navigate('DubbingRecognizeResult'),
      (error) => () => this.tellFailure(error),
    );
    if (!isLatest()) return;
    this.show(undefined);
    await afterInteractions();
    if (isLatest()) react();
  }

  close(): void {
    this.runs.drop();
    this.dialog = undefined;
  }

  private tellFailure(error: unknown): void {
    if (error instanceof NoSoundError) showToast(error.message, { type: 'error' });
    else if (!isRefusalHandled(error)) this.show('failed');
  }

  private show(dialog: VoiceWait['dialog']): void {
    this.dialog = dialog;
  }
}
