/*
 * Lets the user trim a video, choose a GIF width and a frame interval, and exports the result with
 * gifJob. The screen owns these three settings and passes them down to the parts that show them.
 * The trim range also follows the player's progress and restarts at its end, and its validation
 * error goes along with the export. The frame count on the panel comes from the same functions
 * that the export uses, so both agree.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { spacing } from '@/theme';
import { LimitsSlider } from '@/tools/common/controls/LimitsSlider';
import { controlStyles } from '@/tools/common/controls/look';
import { GifHeader } from '@/tools/common/gif/GifHeader';
import { GifInfo } from '@/tools/common/gif/GifInfo';
import { type GifResolution, resolutionFor } from '@/tools/common/gif/resolutions';
import { TrimRange } from '@/tools/common/timeline/TrimRange';
import { VideoTrimBar } from '../common/ToolTrimBar';
import type { VideoTool } from '../common/VideoTool';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { GifHelpModal } from './GifHelpModal';
import { calculateFrameCount, FRAME_INTERVAL, frameRateOf, gifJob } from './gifJob';

/** Converts a part of a video to a looping GIF. */
export const VideoGifScreen = videoToolScreen({ frames: { prefix: 'gif' } }, ({ tool }) => {
  // Created once per mount and changed in place. The player, the trim bar and the export all hold
  // this same object.
  const [range] = useState(() => new TrimRange(tool.preview, 500));
  // Stays undefined until the user picks a resolution. Until then, the width follows from the
  // video's size.
  const [chosen, choose] = useState<GifResolution>();
  // A tap on "导出" may come before the video's size is known, so the export asks again.
  const resolution = () => chosen ?? resolutionFor(tool.preview.videoSize.width);
  // Seconds between two frames, not a rate. frameRateOf turns it into whole frames per second.
  const [interval, setFrameInterval] = useState(FRAME_INTERVAL.default);
  return (
    <VideoToolFrame
      tool={tool}
      header={(actions) => (
        <GifHeader
          {...actions}
          title="视频转GIF"
          selectedResolution={resolution()}
          onResolutionChange={choose}
        />
      )}
      exportTitle="GIF导出中"
      onExport={() =>
        tool.export(gifJob(range, resolution().width, interval), range.validationError)
      }
      player={{ onProgress: range.follow, onEnd: range.restart }}
      panelHeight={260}
    >
      <Segment tool={tool} range={range} interval={interval} width={resolution().width} />
      <FrameIntervalSlider value={interval} onChange={setFrameInterval} />
    </VideoToolFrame>
  );
});

/**
 * Shows two decimals because the step is 0.01. Neighbouring values can lead to the same GIF rate,
 * since the rate is rounded: everything from 0.67 s to 1 s gives 1 frame per second.
 */
const FrameIntervalSlider = (props: { value: number; onChange(seconds: number): void }) => (
  <LimitsSlider
    label="每帧间隔："
    value={props.value}
    min={FRAME_INTERVAL.min}
    max={FRAME_INTERVAL.max}
    step={FRAME_INTERVAL.step}
    format={(seconds) => `${seconds.toFixed(2)}s`}
    onValueChange={props.onChange}
    style={styles.slider}
  />
);

interface SegmentProps {
  tool: VideoTool;
  range: TrimRange;
  /**
   * Observable, and its length is in milliseconds.
   */
  width: number;
  /**
   * In seconds, unlike the length of the range.
   */
  interval: number;
}

/**
 * Trim bar with information about the GIF. An observer of its own, so that dragging only renders
 * this component.
 */
const Segment = observer(({ tool, range, width, interval }: SegmentProps) => {
  const [showsHelp, setShowsHelp] = useState(false);
  // Reading the length here makes this component render again during a drag. For example, 3000 ms
  // at 0.1 s gives 30 frames, and the duration shown below is 30 ÷ 10 = 3 s. It is derived from
  // the frames, so it can differ slightly from the trimmed length.
  const frameCount = calculateFrameCount(range.length, interval);
  return (
    <>
      <GifInfo
        resolution={width}
        frameCount={frameCount}
        pace={{ label: '帧率', value: `${frameRateOf(interval)}帧/秒` }}
        duration={frameCount / frameRateOf(interval)}
        onHelpPress={() => setShowsHelp(true)}
      />
      {tool.preview.duration > 0 && (
        <View style={styles.trim}>
          <View style={[controlStyles.row, styles.caption]}>
            <Text text="裁切视频：" size="14" weight="500" />
            <Text
              text={`总时长：${formatDuration(range.length / 1000)}`}
              size="12"
              style={controlStyles.dim}
            />
          </View>
          <VideoTrimBar range={range} frames={tool.frames} />
        </View>
      )}
      <GifHelpModal visible={showsHelp} onClose={() => setShowsHelp(false)} />
    </>
  );
});

const styles = StyleSheet.create({
  trim: { gap: spacing.$8, paddingHorizontal: spacing.$16 },
  caption: { justifyContent: 'space-between' },
  slider: { paddingHorizontal: spacing.$16, paddingTop: spacing.$12 },
});
