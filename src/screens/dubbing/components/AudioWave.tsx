import { useEffect, useState } from 'react';
import { withDownloaded } from '@/media';
import { isWebUrl } from '@/services/validators';
import { usePeaks, Waveform } from './Waveform';

/**
 * Downloads a sound, and deletes the copy when the URL changes or the view unmounts. A path is used
 * as it is.
 */
function useDownloaded(uri: string): { path?: string; hasFailed?: boolean } {
  const [copy, setCopy] = useState<{ uri: string; path?: string; hasFailed?: boolean }>();
  useEffect(() => {
    if (!isWebUrl(uri)) return setCopy({ uri, path: uri });
    let isShown = true;
    let giveBack = () => {};
    withDownloaded(uri, async (path) => {
      if (!isShown) return;
      setCopy({ uri, path });
      await new Promise<void>((resolve) => {
        giveBack = resolve;
      });
    }).catch(() => isShown && setCopy({ uri, hasFailed: true }));
    return () => {
      isShown = false;
      giveBack();
    };
  }, [uri]);
  return copy?.uri === uri ? copy : {};
}

interface Props {
  uri: string;
  height: number;
  /** Fraction that has been played, from 0 to 1. */
  progress?: number;
  /** Called when the waveform is visible. `path` is the downloaded copy. */
  onDownloaded?(path: string): void;
  onLoadError?(): void;
}

/** Waveform of a sound. Renders nothing until it has been read. */
export function AudioWave({ uri, height, progress = 0, onDownloaded, onLoadError }: Props) {
  const { path, hasFailed } = useDownloaded(uri);
  const peaks = usePeaks(path);
  useEffect(() => {
    if (path && peaks?.length) onDownloaded?.(path);
    else if (hasFailed || peaks) onLoadError?.();
  }, [peaks, hasFailed]);
  return peaks?.length ? <Waveform peaks={peaks} progress={progress} height={height} /> : null;
}
