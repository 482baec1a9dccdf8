/*
 * Keeps the chosen volume and fade lengths as local state and hands them to a new job when the
 * user starts the export. The info card, slider and fade selector appear once the preview has
 * loaded, since the duration shown and the fade limit are derived from it.
 */
import { useEffect, useState } from 'react';
import { formatDuration, formatMediaSize } from '@/services/formatters';
import { InfoRow } from '@/tools/common/controls/InfoRow';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { AudioDiscCard } from '../common/AudioDiscCard';
import { AudioToolFrame } from '../common/AudioToolFrame';
import { audioToolScreen } from '../common/audioToolScreen';
import { FadeSelector } from './FadeSelector';
import { VolumeSlider } from './VolumeSlider';
import { volumeJob } from './volumeJob';

/**
 * The order of the tests matters, as each relies on those before it: 99 gives 中等, exactly 100
 * gives 原始, 150 gives 增强 and 151 gives 大幅增强.
 */
function volumeWord(volume: number): string {
  if (volume === 0) return '静音';
  if (volume < 50) return '较低';
  if (volume < 100) return '中等';
  if (volume === 100) return '原始';
  return volume <= 150 ? '增强' : '大幅增强';
}

/** Changes the volume of a sound, and fades it in and out. */
export const AudioVolumeScreen = audioToolScreen(({ tool }) => {
  const { preview, input } = tool;
  const [volume, setVolume] = useState(100);
  const [fades, setFades] = useState({ fadeIn: 0, fadeOut: 0 });
  const [size, setSize] = useState(0);
  // `void` discards the promise, because React would take a returned value for a cleanup function.
  // Until the size arrives the state stays 0, which the info card shows as `--`.
  useEffect(() => void input?.size().then(setSize), [input]);

  // The limit for each fade is half of the sound, so that two full fades just meet: 10 seconds
  // give 5000 ms. A duration of 0 or NaN makes the product falsy and lifts the limit.
  return (
    <AudioToolFrame
      tool={tool}
      title="音量调节"
      exportTitle="音量调节中"
      onExport={() => tool.export(volumeJob(volume, fades))}
    >
      <AudioDiscCard preview={preview} />
      {preview.isLoaded && (
        <>
          <ToolCard>
            <InfoRow
              divided
              items={[
                { label: '时长', value: formatDuration(preview.duration) },
                { label: '大小', value: size ? formatMediaSize(size) : '--' },
                { label: '音量', value: volumeWord(volume), highlighted: true },
              ]}
            />
          </ToolCard>
          <VolumeSlider volume={volume} onVolumeChange={setVolume} />
          <FadeSelector
            fades={fades}
            maxFade={(preview.duration * 1000) / 2 || Number.POSITIVE_INFINITY}
            onChange={setFades}
          />
        </>
      )}
    </AudioToolFrame>
  );
});
