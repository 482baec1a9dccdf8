/*
 * Lets the user choose a part of a sound and its fades, then exports that part. The range is built
 * on the tool's preview and shared by the disc card and the trim bar, while the fades are local
 * state. Pressing export combines both into a job, which the tool runs and delivers.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { formatDuration } from '@/services/formatters';
import { InfoRow } from '@/tools/common/controls/InfoRow';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { AudioTrimBar } from '@/tools/common/timeline/AudioTrimBar';
import { TrimRange } from '@/tools/common/timeline/TrimRange';
import type { ToolRouteParams } from '@/tools/common/visit/toolScreen';
import { AudioDiscCard } from '../common/AudioDiscCard';
import { AudioToolFrame } from '../common/AudioToolFrame';
import { audioToolScreen } from '../common/audioToolScreen';
import { FadeRow } from '../common/FadeRow';
import { trimJob } from './trimJob';

/**
 * In milliseconds, like the times of the range.
 */
const MAX_FADE = 3000;

/** Trims a sound. Saves it to the public folder, or returns it to the screen that requested it. */
export const AudioClipScreen = audioToolScreen<ToolRouteParams<'AudioClip'>>(
  ({ tool, returnMode }) => {
    const { preview } = tool;
    // The initializer runs on the first render only, so the range that the user has dragged
    // survives later renders.
    const [range] = useState(() => new TrimRange(preview));
    const [fadeIn, setFadeIn] = useState(0);
    const [fadeOut, setFadeOut] = useState(0);

    const handleExport = async () => {
      // The job is built on each press, so it gets the fades as they are set now.
      const job = trimJob(range, { fadeIn, fadeOut }, returnMode);
      const made = await tool.export(job, range.validationError);
      // A failed export stays on the screen, so the chosen range and fades are not lost.
      if (made && returnMode) tool.visit.leave();
    };
    return (
      <AudioToolFrame tool={tool} title="音频裁剪" exportTitle="音频裁剪中" onExport={handleExport}>
        <AudioDiscCard preview={preview} range={range} />
        {preview.duration > 0 && <RangeCard range={range} onDragStart={preview.pause} />}
        {preview.isLoaded && (
          <ToolCard title="淡入淡出">
            <FadeRow label="淡入" value={fadeIn} max={MAX_FADE} onChange={setFadeIn} />
            <FadeRow label="淡出" value={fadeOut} max={MAX_FADE} onChange={setFadeOut} />
          </ToolCard>
        )}
      </AudioToolFrame>
    );
  },
);

/**
 * Reads the times in an observer of its own, so a drag can update this card without the screen
 * having to read them.
 */
const RangeCard = observer(({ range, onDragStart }: { range: TrimRange; onDragStart(): void }) => (
  <ToolCard title="裁剪范围">
    <AudioTrimBar {...range.barProps} onDragStart={onDragStart} />
    <InfoRow
      items={[
        { label: '开始', value: formatDuration(range.startTime / 1000) },
        { label: '时长', value: formatDuration(range.length / 1000), highlighted: true },
        { label: '结束', value: formatDuration(range.endTime / 1000) },
      ]}
    />
  </ToolCard>
));
