import { makeAutoObservable } from 'mobx';
import { createPlayer, type SoundStatus } from '@/media/sound';
import { navigationRef } from '@/services/navigation';
import { showToast } from '@/services/overlays';

const screenInFront = () => navigationRef.getCurrentRoute()?.key;

/**
 * What the last trial sounds like. It belongs to no button: sheets and panels go while the user
 * listens on, and whichever trial button he finds then stops it.
 */
export class TrialSound {
  status: SoundStatus = 'idle';
  private readonly player = createPlayer((status) => this.setStatus(status));

  constructor() {
    makeAutoObservable<this, 'player'>(this, { player: false }, { autoBind: true });
    this.player.open();
  }

  get isSounding(): boolean {
    return this.status === 'loading' || this.status === 'playing';
  }

  stop(): void {
    this.player.stop();
  }

  /** Stops the sound, or has one made and plays it unless the user has left the screen. */
  async toggle(make: () => Promise<string | undefined>): Promise<void> {
    if (this.isSounding) return this.stop();
    const screen = screenInFront();
    const uri = await make();
    if (uri && screen === screenInFront()) this.player.play({ uri });
  }

  private setStatus(status: SoundStatus): void {
    this.status = status;
    if (status === 'failed') showToast('播放失败，请重试', { type: 'error' });
  }
}
