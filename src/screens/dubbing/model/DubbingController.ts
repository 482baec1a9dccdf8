/*
 * Holds the config of the dubbing feature and the index of the visible page, both backed by
 * storage. `setup` starts the load, the getters pass on the state of one `RemoteValue`, and its
 * load callback announces the default voice as `dubbingConfigLoaded`. Changes to the default voice
 * go through the same value as a new config object.
 */
import { makeAutoObservable } from 'mobx';
import { emitter } from '@/services/emitter';
import { onLifecycle } from '@/services/lifecycle';
import { RemoteValue } from '@/services/RemoteValue';
import { single } from '@/services/single';
import { cacheAt, getStorage, setStorage } from '@/services/storage';
import { fetchDubbingConfig } from './api';
import type { DubbingConfig, VoiceInfo } from './types';
import { isClone } from './voices';

export const TabPage = { dubbing: 0, clone: 1 } as const;

/** The config of the dubbing tab, and which of its two pages is visible. */
export class DubbingController {
  static readonly shared = single(() => new DubbingController());

  tabActiveIndex: number = getStorage('tab-dubbing') ?? TabPage.dubbing;
  private readonly cached: RemoteValue<DubbingConfig> = new RemoteValue({
    cache: cacheAt('dubbing-config'),
    fetch: fetchDubbingConfig,
    onLoad: () => emitter.emit('dubbingConfigLoaded', { defaultAnchor: this.defaultVoice }),
  });

  constructor() {
    // Comes before the subscription: `autoBind` ties `forgetClonedVoice` to this object, so it can
    // be passed on as a bare function.
    makeAutoObservable(this, {}, { autoBind: true });
    onLifecycle('accountChanged', this.forgetClonedVoice);
  }

  get config(): DubbingConfig | undefined {
    return this.cached.value;
  }

  get isConfigLoading(): boolean {
    return this.cached.isLoading;
  }

  get hasConfigFailed(): boolean {
    return this.cached.hasFailed;
  }

  /** The server's default voice, until the user chooses another one. */
  get defaultVoice(): VoiceInfo | undefined {
    return this.config?.default_voice?.voice_info;
  }

  setup(): void {
    void this.getConfig();
  }

  /** If the request fails, the stored configuration is used. */
  getConfig(): Promise<void> {
    return this.cached.load();
  }

  setTabActiveIndex(index: number): void {
    // A number other than 0 or 1 changes nothing and is not stored.
    if (index !== TabPage.dubbing && index !== TabPage.clone) return;
    this.tabActiveIndex = index;
    setStorage('tab-dubbing', index);
  }

  updateDefaultVoice(voice_info: VoiceInfo): void {
    if (this.config?.default_voice)
      this.cached.set({ ...this.config, default_voice: { voice_info } });
  }

  forgetClonedVoice(): void {
    // The empty object stays truthy, so `updateDefaultVoice` can still fill in a voice later.
    if (isClone(this.defaultVoice)) this.cached.set({ ...this.config, default_voice: {} });
  }
}
