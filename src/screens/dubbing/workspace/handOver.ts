import { switchToTab } from '@/services/navigation';
import { onlyEmotion } from '../model/anchors';
import { DubbingController, TabPage } from '../model/DubbingController';
import type { VoiceInfo } from '../model/types';
import { DubbingContentController } from './DubbingContentController';

/** Makes it the editor's voice, and turns the Dubbing tab to the editor. */
export function handOverVoice(voice: VoiceInfo, emotion = onlyEmotion(voice)): void {
  const editor = DubbingContentController.shared();
  editor.setSelectedAnchor(voice);
  editor.setSelectedEmotion(emotion);
  DubbingController.shared().setTabActiveIndex(TabPage.dubbing);
}

/** From anywhere in the app to the editor; without a voice, the editor keeps its own. */
export function dubWithVoice(voice_info: VoiceInfo | undefined): void {
  if (voice_info) handOverVoice(voice_info);
  switchToTab('Dubbing', { voice_info, tab: TabPage.dubbing });
}
