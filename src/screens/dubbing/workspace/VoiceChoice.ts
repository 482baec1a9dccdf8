import { actionBound, makeObservable, observable, observableRef } from 'mobx';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import type { AppEvents } from '@/services/emitter';
import { getEffectiveDubbingAdvancedSettings } from '@/services/features';
import { getStorage } from '@/services/storage';
import { DubbingController } from '../model/DubbingController';
import { type DubbingSettings, defaultSettings } from '../model/settings';
import type { DubbingEmotion, DubbingMusic, DubbingScript, VoiceInfo } from '../model/types';
import { findEmotion } from '../model/voices';

/** How the script will sound: the half of the workspace's store that knows nothing of the text. */
export class VoiceChoice {
  selectedAnchor: VoiceInfo | undefined = DubbingController.shared().defaultVoice;
  /** None leaves it to the server. */
  selectedEmotion: DubbingEmotion | undefined = this.selectedAnchor?.emotion_list?.[0];
  selectedBackgroundMusic: DubbingMusic | undefined = undefined;
  settings: DubbingSettings = { ...defaultSettings };
  /** False while the voice is only the default. */
  protected hasPickedVoice = false;
  /** A cloned voice that is no longer the user's; a configuration may still name it as default. */
  private goneVoiceId: string | undefined;

  constructor() {
    makeObservable<this, 'dubbingConfigLoadedHandler' | 'returnToDefaultVoice'>(this, {
      selectedAnchor: observableRef,
      selectedEmotion: observableRef,
      selectedBackgroundMusic: observableRef,
      settings: observable,
      setSelectedAnchor: actionBound,
      setSelectedEmotion: actionBound,
      setSelectedBackgroundMusic: actionBound,
      setSettings: actionBound,
      dubbingConfigLoadedHandler: actionBound,
      returnToDefaultVoice: actionBound,
    });
    this.fitSettingsToVoice();
  }

  /** The emotion stays when the voice has it too; else the voice's first takes its place. */
  setSelectedAnchor(voice: VoiceInfo): void {
    const anchor_id = voice.voice_id;
    const isOther = anchor_id !== this.selectedAnchor?.voice_id;
    this.selectedAnchor = voice;
    this.hasPickedVoice = true;
    if (isOther || this.selectedEmotion) {
      this.selectedEmotion =
        findEmotion(voice, this.selectedEmotion?.emotion_id) ?? voice.emotion_list?.[0];
    }
    DubbingController.shared().updateDefaultVoice(voice);
    this.fitSettingsToVoice();
    if (isOther) UmengHelper.onEvent(UmengEventId.EventPeiyinZhuBoSelectedButton, { anchor_id });
  }

  setSelectedEmotion(emotion: DubbingEmotion | undefined): void {
    this.selectedEmotion = emotion;
  }

  setSelectedBackgroundMusic(music: DubbingMusic | undefined): void {
    this.selectedBackgroundMusic = music;
  }

  /** A field without a value leaves its setting as it is. */
  setSettings(values: Partial<DubbingSettings>): void {
    const given = Object.entries(values).filter(([, value]) => value !== undefined);
    Object.assign(this.settings, Object.fromEntries(given));
  }

  syncSelectedAnchorFromCloneUpdate({ voice_id, voice_name, voice_avatar, voice_des }: VoiceInfo) {
    if (this.selectedAnchor?.voice_id !== voice_id) return;
    this.setSelectedAnchor({ ...this.selectedAnchor, voice_name, voice_avatar, voice_des });
  }

  async resetSelectedAnchorIfCloneDeleted(voiceId: string): Promise<void> {
    if (this.selectedAnchor?.voice_id === voiceId) await this.returnToDefaultVoice();
  }

  protected takeVoiceOf(script: DubbingScript): void {
    const { voice_info, emotion_id, speed_rate, volume_rate, pitch_rate } = script;
    if (voice_info) {
      this.setSelectedAnchor(voice_info);
      this.setSelectedEmotion(findEmotion(voice_info, emotion_id));
    }
    this.setSettings({ speed_rate, volume_rate, pitch_rate });
  }

  protected async returnToDefaultVoice(): Promise<void> {
    const dubbing = DubbingController.shared();
    this.goneVoiceId = this.selectedAnchor?.voice_id;
    this.selectedAnchor = undefined;
    this.selectedEmotion = undefined;
    dubbing.forgetClonedVoice();
    await dubbing.getConfig();
    this.dubbingConfigLoadedHandler({ defaultAnchor: dubbing.defaultVoice });
  }

  protected dubbingConfigLoadedHandler({ defaultAnchor }: AppEvents['dubbingConfigLoaded']): void {
    if (this.selectedAnchor || !defaultAnchor || defaultAnchor.voice_id === this.goneVoiceId)
      return;
    this.selectedAnchor = defaultAnchor;
    this.selectedEmotion = defaultAnchor.emotion_list?.[0];
    this.syncPeiyinEmotionFromStorage();
    this.fitSettingsToVoice();
  }

  protected syncPeiyinEmotionFromStorage(): void {
    const stored = getStorage('dubbing-voice-emotion');
    const emotion = findEmotion(this.selectedAnchor, stored?.emotion_id);
    if (emotion && stored?.voice_id === this.selectedAnchor?.voice_id) {
      this.setSelectedEmotion(emotion);
    }
  }

  private fitSettingsToVoice(): void {
    this.setSettings(getEffectiveDubbingAdvancedSettings(this.settings, this.selectedAnchor));
  }
}
