import { useEffect, useState } from 'react';
import { withDownloaded } from '@/media';
import { usePeaks, Waveform } from './Waveform';

/** A copy of a sound on the web, there for as long as the view shows that address. */
function useDownloaded(uri: string): { path?: string; hasFailed?: boolean } {
  const [copy, setCopy] = useState<{ uri: string; path?: string; hasFailed?: boolean }>();
  useEffect(() => {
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
  /** What has been played, 0 to 1. */
  progress?: number;
  /** The bars show; `path` is the copy that they were read from. */
  onDownloaded?(path: string): void;
  onLoadError?(): void;
}

/** The waveform of a sound on the web; nothing until that is known. */
export function AudioWave({ uri, height, progress = 0, onDownloaded, onLoadError }: Props) {
  const { path, hasFailed } = useDownloaded(uri);
  const peaks = usePeaks(path);
  useEffect(() => {
    if (path && peaks?.length) onDownloaded?.(path);
    else if (hasFailed || peaks) onLoadError?.();
  }, [peaks, hasFailed]);
  return peaks?.length ? <Waveform peaks={peaks} progress={progress} height={height} /> : null;
}
