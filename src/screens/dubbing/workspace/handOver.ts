import { switchToTab } from '@/services/navigation';
import { onlyEmotion } from '../model/anchors';
import { DubbingController, TabPage } from '../model/DubbingController';
import type { VoiceInfo } from '../model/types';
import { DubbingContentController } from './DubbingContentController';

/** Selects the voice in the editor, and switches the Dubbing tab to it. */
export function selectVoiceInEditor(voice: VoiceInfo, emotion = onlyEmotion(voice)): void {
  const editor = DubbingContentController.shared();
  editor.voice.setSelectedAnchor(voice);
  editor.voice.setSelectedEmotion(emotion);
  DubbingController.shared().setTabActiveIndex(TabPage.dubbing);
}

/** Opens the editor from anywhere in the app. Without a voice, it keeps the current one. */
export function dubWithVoice(voice_info: VoiceInfo | undefined): void {
  if (voice_info) selectVoiceInEditor(voice_info);
  switchToTab('Dubbing', { voice_info, tab: TabPage.dubbing });
}
