/*
 * Keeps the voice, emotion, music and settings of a dubbing, and adjusts them to each other. A new
 * voice arrives through `setSelectedAnchor`, or through the config handler when none is selected,
 * and both then fit the settings to it. Voice, emotion and music are observed by reference, so a
 * change must replace the object, while the settings object is modified in place.
 */
import { actionBound, makeObservable, observable, observableRef } from 'mobx';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import type { AppEvents } from '@/services/emitter';
import { getEffectiveDubbingAdvancedSettings } from '@/services/features';
import { getStorage } from '@/services/storage';
import { DubbingController } from '../model/DubbingController';
import { type DubbingSettings, defaultSettings } from '../model/settings';
import type { DubbingEmotion, DubbingMusic, DubbingScript, VoiceInfo } from '../model/types';
import { findEmotion, isClone } from '../model/voices';

/** Voice, music and settings of the open script. */
export class VoiceChoice {
  selectedAnchor: VoiceInfo | undefined = DubbingController.shared().defaultVoice;
  /** If undefined, the server chooses. */
  selectedEmotion: DubbingEmotion | undefined = this.selectedAnchor?.emotion_list?.[0];
  selectedBackgroundMusic: DubbingMusic | undefined = undefined;
  /**
   * A copy, because `setSettings` writes into this object and would otherwise change the shared
   * defaults.
   */
  settings: DubbingSettings = { ...defaultSettings };
  /** False while the voice is only the default. */
  hasPickedVoice = false;
  /** Id of a deleted voice clone, which a cached configuration may still name as the default. */
  private goneVoiceId: string | undefined;

  constructor() {
    makeObservable<this, 'returnToDefaultVoice'>(this, {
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
      forgetAccount: actionBound,
    });
    this.fitSettingsToVoice();
  }

  /** Keeps the emotion if the new voice has it. Otherwise selects the voice's first one. */
  setSelectedAnchor(voice: VoiceInfo): void {
    const anchor_id = voice.voice_id;
    // Must be compared before the assignment below, which makes both ids equal.
    const isOther = anchor_id !== this.selectedAnchor?.voice_id;
    this.selectedAnchor = voice;
    this.hasPickedVoice = true;
    // Selecting the same voice again leaves an undefined emotion undefined, so the server's choice
    // survives an update of the clone's name, for instance.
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

  /** Undefined fields leave their setting unchanged. */
  setSettings(values: Partial<DubbingSettings>): void {
    // `Object.assign` copies undefined values too, so they are removed first: `{ speed_rate: 120,
    // volume_rate: undefined }` changes the speed alone.
    const given = Object.entries(values).filter(([, value]) => value !== undefined);
    Object.assign(this.settings, Object.fromEntries(given));
  }

  /**
   * Merges into the selected voice so that its other fields, such as the emotion list, are kept.
   */
  syncSelectedAnchorFromCloneUpdate({ voice_id, voice_name, voice_avatar, voice_des }: VoiceInfo) {
    if (this.selectedAnchor?.voice_id !== voice_id) return;
    this.setSelectedAnchor({ ...this.selectedAnchor, voice_name, voice_avatar, voice_des });
  }

  async resetSelectedAnchorIfCloneDeleted(voiceId: string): Promise<void> {
    if (this.selectedAnchor?.voice_id === voiceId) await this.returnToDefaultVoice();
  }

  takeVoiceOf(script: DubbingScript): void {
    const { voice_info, emotion_id, speed_rate, volume_rate, pitch_rate } = script;
    if (voice_info) {
      this.setSelectedAnchor(voice_info);
      // Overrides the emotion that the call before has kept or picked. Without a match for the
      // script's emotion, it becomes undefined.
      this.setSelectedEmotion(findEmotion(voice_info, emotion_id));
    }
    // Comes last so that the script's rates replace those fitted to the voice.
    this.setSettings({ speed_rate, volume_rate, pitch_rate });
  }

  forgetAccount(): void {
    this.hasPickedVoice = false;
    this.selectedBackgroundMusic = undefined;
    if (isClone(this.selectedAnchor)) void this.returnToDefaultVoice();
  }

  /**
   * Just the part up to the `await` runs inside the MobX action, so the new voice is set through
   * the handler, which is an action itself. The id is stored before the voice is cleared, and the
   * clearing lets the handler pass its first check.
   */
  private async returnToDefaultVoice(): Promise<void> {
    const dubbing = DubbingController.shared();
    this.goneVoiceId = this.selectedAnchor?.voice_id;
    this.selectedAnchor = undefined;
    this.selectedEmotion = undefined;
    dubbing.forgetClonedVoice();
    await dubbing.getConfig();
    this.dubbingConfigLoadedHandler({ defaultAnchor: dubbing.defaultVoice });
  }

  dubbingConfigLoadedHandler({ defaultAnchor }: AppEvents['dubbingConfigLoaded']): void {
    // A voice picked while the configuration was loading stays, and a default that names the
    // deleted clone is ignored.
    if (this.selectedAnchor || !defaultAnchor || defaultAnchor.voice_id === this.goneVoiceId)
      return;
    this.selectedAnchor = defaultAnchor;
    this.selectedEmotion = defaultAnchor.emotion_list?.[0];
    this.syncPeiyinEmotionFromStorage();
    this.fitSettingsToVoice();
  }

  syncPeiyinEmotionFromStorage(): void {
    const stored = getStorage('dubbing-voice-emotion');
    const emotion = findEmotion(this.selectedAnchor, stored?.emotion_id);
    // An emotion with the same id may have been stored for another voice, so the voice must match
    // too.
    if (emotion && stored?.voice_id === this.selectedAnchor?.voice_id) {
      this.setSelectedEmotion(emotion);
    }
  }

  private fitSettingsToVoice(): void {
    this.setSettings(getEffectiveDubbingAdvancedSettings(this.settings, this.selectedAnchor));
  }
}
