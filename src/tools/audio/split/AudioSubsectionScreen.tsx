/*
 * Lets the user set split points on a sound and cuts it into segments. One `SplitPoints` object,
 * built on the tool's preview, feeds both the timeline and the grid. Its segments go to `cutJob`,
 * whose callback adds the finished run and opens the result screen. Runs are kept while this
 * screen is mounted, so earlier ones can be opened again without cutting.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Icon } from '@/components';
import {
  DECORATIVE_WAVE_HEIGHTS,
  DecorativeWave,
  getDecorativeBarHeight,
  waveColor,
} from '@/media/player';
import { navigate } from '@/services/navigation';
import { colors } from '@/theme';
import { type Segment, SplitPoints } from '@/tools/common/split/SplitPoints';
import { resultsText, SplitPreviewGrid } from '@/tools/common/split/SplitPreviewGrid';
import type { SplitResults } from '@/tools/common/split/SplitRuns';
import { SubsectionTimeline } from '@/tools/common/split/SubsectionTimeline';
import { AudioDiscCard } from '../common/AudioDiscCard';
import { AudioToolFrame } from '../common/AudioToolFrame';
import { audioToolScreen } from '../common/audioToolScreen';
import { cutJob } from './audioSplitJobs';

/**
 * Declaration merging adds this route to the shared `Routes` type.
 */
declare module '@/services/routes' {
  interface Routes {
    AudioSubsectionResult: SplitResults<Segment> | undefined;
  }
}

/**
 * Computed once, when the module loads. The 100 bars come from the first 20 decorative heights, so
 * the wave looks the same for each sound.
 */
const HEIGHTS = Array.from({ length: 100 }, (_, bar) =>
  getDecorativeBarHeight(bar, DECORATIVE_WAVE_HEIGHTS.slice(0, 20)),
);

const texts = {
  title: '分割预览',
  empty: '暂无分割',
  tip: '💡 点击 × 可删除分割点 · 切割后可排序、保存',
  split: '开始分割',
  results: '分割结果',
};

/** Splits a sound at points that the user sets while listening. */
export const AudioSubsectionScreen = audioToolScreen(({ tool }) => {
  const { preview } = tool;
  // The initializer runs on the first render only, so the points survive later ones.
  const [points] = useState(() => new SplitPoints(preview, tool.visit));
  const [runs, setRuns] = useState<Segment[][]>([]);

  function showResults(allResults: Segment[][]) {
    // Otherwise the sound could play on behind the result screen.
    preview.pause();
    setRuns(allResults);
    // Opens the latest run: with three runs the index is 2.
    navigate('AudioSubsectionResult', { allResults, currentIndex: allResults.length - 1 });
  }
  // The export button opens existing results here and has no text before the first run. Cutting is
  // started from the grid, and each run goes into a new array, since React wouldn't notice a
  // change to the old one.
  return (
    <AudioToolFrame
      tool={tool}
      title="音频分割"
      exportTitle="音频分割中"
      exportText={runs.length ? resultsText(texts.results, runs.length) : ''}
      exportIcon="cut_1"
      onExport={() => showResults(runs)}
      hasSaveLocation={false}
    >
      <AudioDiscCard preview={preview} />
      {preview.isLoaded && (
        <SubsectionTimeline points={points} onDragStart={preview.pause}>
          <DecorativeWave heights={HEIGHTS} colorAt={() => waveColor(0.5)} style={styles.wave} />
        </SubsectionTimeline>
      )}
      <SplitPreviewGrid
        points={points}
        texts={texts}
        icon="edit_12"
        tileIcon={<Icon icon="audio_6" size={22} color={colors.tint} />}
        hasShortcut
        resultsCount={runs.length}
        onSplit={() => tool.export(cutJob(points.segments, (run) => showResults([...runs, run])))}
        onViewResults={() => showResults(runs)}
      />
    </AudioToolFrame>
  );
});

const styles = StyleSheet.create({
  wave: { height: '100%', justifyContent: 'space-around' },
});
