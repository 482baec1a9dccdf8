import { useState } from 'react';
import type { SourceItem } from '../../model/parseResult';
import { resolveDefaultVideoFpsIndex } from '../../model/qualities';

/**
 * Returns the index of a video's selected quality. It is reset for another video, when the
 * qualities disappear, and when `autoSelectBestQuality` is switched on.
 */
export function useSyncVideoFpsIndex(
  video: SourceItem | undefined,
  autoSelectBestQuality: boolean,
): [index: number, setIndex: (index: number) => void] {
  const { video_url: uri, video_fps_list: list } = video ?? {};
  const preset = () => resolveDefaultVideoFpsIndex(list, autoSelectBestQuality);
  const [known, setKnown] = useState(() => ({ uri, autoSelectBestQuality, index: preset() }));

  const isNewVideo = uri !== known.uri;
  const isSwitchedOn = autoSelectBestQuality && !known.autoSelectBestQuality;
  const index = isNewVideo || isSwitchedOn || !list?.length ? preset() : known.index;
  const setIndex = (next: number) => setKnown({ uri, autoSelectBestQuality, index: next });
  const isChanged = isNewVideo || autoSelectBestQuality !== known.autoSelectBestQuality;
  // Set during rendering: with an effect, the player would first load the old quality.
  if (isChanged || index !== known.index) setIndex(index);
  return [index, setIndex];
}
