import { decodeFilePath } from '@/media';
import { documentPickerAudioTypes, type PickedFile, pickSingleDocument } from '@/media/picker';
import type { ToolVisit } from '../visit/ToolVisit';

/**
 * Lets the user pick a sound file. Its copy is deleted when the tool is closed. Undefined if the
 * user cancels.
 */
export function pickAudio(visit: ToolVisit): Promise<PickedFile | undefined> {
  return visit.run(async () => {
    const picked = await pickSingleDocument({ type: documentPickerAudioTypes }).catch(() =>
      visit.toast('选择音频失败'),
    );
    if (!picked) return undefined;
    visit.files.add(decodeFilePath(picked.uri));
    return picked;
  });
}

/** Like `pickAudio`, but closes the tool if the user cancels. */
export async function pickAudioOrLeave(visit: ToolVisit): Promise<string | undefined> {
  const picked = await pickAudio(visit);
  if (!picked) visit.leave();
  return picked?.uri;
}
