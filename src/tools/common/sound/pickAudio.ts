import { decodeFilePath } from '@/media';
import { documentPickerAudioTypes, type PickedFile, pickSingleDocument } from '@/media/picker';
import type { ToolVisit } from '../visit/ToolVisit';

/** A sound of the phone's files, whose copy goes with the visit; undefined when none was chosen. */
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

/** For a tool that has nothing to show without a sound. */
export async function pickAudioOrLeave(visit: ToolVisit): Promise<string | undefined> {
  const picked = await pickAudio(visit);
  if (!picked) visit.leave();
  return picked?.uri;
}
