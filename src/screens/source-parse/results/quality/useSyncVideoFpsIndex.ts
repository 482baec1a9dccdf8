import { useState } from 'react';
import type { SourceItem } from '../../model/parseResult';
import { resolveDefaultVideoFpsIndex } from '../../model/qualities';

/**
 * The chosen quality of a video. It stays until another video comes, its qualities vanish, or the
 * user switches to the best quality for all.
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
  // While drawing: an effect would let the player load a quality that is not wanted.
  if (isChanged || index !== known.index) setIndex(index);
  return [index, setIndex];
}
