/*
 * Puts a chosen voice into the dubbing editor and then leaves the list. Voices pass through the
 * recent voices first unless they are clones, while a template brings its own emotion and rates. A
 * choice from the tabs also stores the voice and emotion, and then opens the dubbing tab or pops
 * to the top; a search result just pops.
 */
import { popToTop, switchToTab } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { setStorage } from '@/services/storage';
import { type AnchorListItem, type VoiceTemplate, voiceIdOf } from '../model/anchors';
import type { DubbingEmotion } from '../model/types';
import { findEmotion, isClone } from '../model/voices';
import { DubbingContentController } from '../workspace/DubbingContentController';
import { selectVoiceInEditor } from '../workspace/handOver';
import { DubbingAnchorController } from './DubbingAnchorController';
import { RecentVoices } from './voiceCaches';

/** The editor's emotion if the entry is the editor's voice, otherwise undefined. */
export function currentEmotionOf(entry: AnchorListItem): DubbingEmotion | undefined {
  const { selectedAnchor, selectedEmotion } = DubbingContentController.shared().voice;
  return selectedAnchor?.voice_id === voiceIdOf(entry) ? selectedEmotion : undefined;
}

function takeVoice(entry: AnchorListItem, emotion: DubbingEmotion | undefined): void {
  // Recent voices stay visible after a change of user, so clones, which belong to one user, are
  // kept out.
  if (!isClone(entry.voice_info)) RecentVoices.shared().recordRecentSystemAnchor(entry);
  selectVoiceInEditor(entry.voice_info, emotion);
}

/** Selects a voice from the results of a search or a recognition. */
export function chooseFoundVoice(entry: AnchorListItem, emotion?: DubbingEmotion): void {
  takeVoice(entry, emotion);
  popToTop();
}

function leaveList(voice_id: string, savedEmotionId = ''): void {
  // Reads the emotion back from the editor, so the voice must be handed over before. The saved id
  // only steps in if the editor has no emotion.
  const { emotion_id = savedEmotionId } =
    DubbingContentController.shared().voice.selectedEmotion ?? {};
  setStorage('dubbing-voice-emotion', { voice_id, emotion_id });
  if (DubbingAnchorController.shared().navigateToDubbing) switchToTab('Dubbing');
  else popToTop();
}

export function chooseListedVoice(entry: AnchorListItem, emotion?: DubbingEmotion): void {
  takeVoice(entry, emotion);
  leaveList(voiceIdOf(entry));
}

export function chooseTemplate(template: VoiceTemplate): void {
  const { voice_info, emotion_id, speed_rate, volume_rate, pitch_rate } = template;
  // A template can outlive its voice. Then the editor stays unchanged and the list stays open.
  if (!voice_info) return void showToast('该模板的主播已失效', { type: 'error' });
  const editor = DubbingContentController.shared();
  // Bypasses `takeVoice`, so choosing a template doesn't add its voice to the recent ones.
  selectVoiceInEditor(voice_info);
  editor.voice.setSelectedEmotion(findEmotion(voice_info, emotion_id));
  editor.voice.setSettings({ speed_rate, volume_rate, pitch_rate });
  leaveList(template.voice_id, emotion_id);
}
