import type { SourceItem, VideoFpsItem } from '../../model/parseResult';
import { formatVideoFpsShortLabel } from '../../model/qualities';
import { fpsDownloadOverrides, videoDownloadOptions } from '../../saving/downloadOptions';
import { SourceParseSettingsStore } from '../../stores/SourceParseSettingsStore';
import { useSyncVideoFpsIndex } from '../quality/useSyncVideoFpsIndex';
import { companionOf, type TabAudio } from './videoPreview';

/** "(1080P)", for the label of a save button. */
function suffixOf(fps?: VideoFpsItem): string | undefined {
  const label = formatVideoFpsShortLabel(fps?.quality);
  return label ? `(${label})` : undefined;
}

/** Returns a video in its selected quality. Must be called by an observer. */
export function useChosenVideo(data: SourceItem, tabAudio: TabAudio = {}) {
  const { autoSelectBestQuality } = SourceParseSettingsStore.shared();
  const [index, setIndex] = useSyncVideoFpsIndex(data, autoSelectBestQuality);
  const fps = data.video_fps_list?.[index];
  return {
    index,
    setIndex,
    fps,
    uri: fps?.video_url || data.video_url || '',
    /** Plays in sync with a silent video. */
    companion: companionOf(data, fps, tabAudio),
    labelSuffix: suffixOf(fps),
    optionsFor: (title: string) =>
      videoDownloadOptions(data, title, fps && fpsDownloadOverrides(data, fps, tabAudio.uri)),
  };
}
