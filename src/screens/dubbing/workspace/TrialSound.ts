import { makeAutoObservable } from 'mobx';
import { createPlayer, type SoundStatus } from '@/media/sound';
import { navigationRef } from '@/services/navigation';
import { showToast } from '@/services/overlays';

const screenInFront = () => navigationRef.getCurrentRoute()?.key;

/**
 * Plays the last trial. It is independent of the buttons, because sheets and panels close while it
 * plays, and any other trial button can stop it.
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

  /**
   * Stops the sound. If none is playing, calls `make` and plays the result, unless the user has
   * left the screen.
   */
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
