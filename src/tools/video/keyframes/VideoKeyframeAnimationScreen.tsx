/*
 * Lets the user zoom and move a video over time, with a live preview and an export of the same
 * movement. The sliders show the framing at the current position; a change goes through `set` into
 * `Keyframes`, which stores it or answers with a message for a toast. The preview draws the
 * framing as a transform of the player's picture, while the export turns the stored keyframes into
 * a filter through `keyframeJob`. Both calculate the visible part separately, so a change to the
 * meaning of zoom, x or y must be made in both.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components';
import { videoPlayerEvent } from '@/media/player';
import { $styles, colors, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { OptionChips } from '@/tools/common/controls/OptionChips';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { formatPosition } from '@/tools/common/format';
import { useUnexported } from '@/tools/common/frame/useUnexported';
import type { Size } from '@/tools/common/geometry';
import { ToolThumbnailBar } from '../common/VideoThumbnailBar';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { Keyframes } from './Keyframes';
import { type Framing, keyframeJob } from './keyframeJob';

/**
 * The names are keys of `Framing`, so `as const` lets them index the framing and be passed to
 * `set`. A zoom of at least 100 together with places from 0 to 100 keeps the picture's edges from
 * moving inside the frame.
 */
const SLIDERS = [
  { name: 'zoom', label: '缩放', min: 100, max: 300 },
  { name: 'x', label: '水平位置', min: 0, max: 100 },
  { name: 'y', label: '垂直位置', min: 0, max: 100 },
] as const;

/**
 * Turns percentages into a transform around the centre. A place of 0 shows the left or top edge,
 * 50 the centre and 100 the opposite edge. The translation comes before the scale in the list, so
 * it is in unscaled pixels.
 */
function framed({ zoom, x, y }: Framing, { width, height }: Size) {
  const scale = zoom / 100;
  // At zoom 200, a picture 300 wide overhangs by 150 on both sides; x = 0 gives 0.5 * 1 * 300 =
  // 150, which brings its left edge into view. At zoom 100 the shift is 0.
  const shift = (place: number, side: number) => (0.5 - place / 100) * (scale - 1) * side;
  return {
    transform: [{ translateX: shift(x, width) }, { translateY: shift(y, height) }, { scale }],
  };
}

export const VideoKeyframeAnimationScreen = videoToolScreen(
  { frames: { prefix: 'keyframe' } },
  ({ tool }) => {
    const { preview } = tool;
    const [keyframes] = useState(() => new Keyframes(preview));
    // Remounts the sliders after a rejected change, because a slider keeps its thumb where the
    // finger has left it.
    const [refusals, setRefusals] = useState(0);
    const { framing, current } = keyframes;
    const { beforeBack, runExport } = useUnexported(() => keyframes.items);

    function set(name: keyof Framing, value: number) {
      // Otherwise every step of the slider would add a keyframe.
      videoPlayerEvent.pause();
      // The result is empty if the change was accepted, and otherwise the text to show.
      const refusal = keyframes.set(name, value);
      if (!refusal) return;
      tool.visit.toast(refusal);
      setRefusals(refusals + 1);
    }

    // Interpolated values can be fractions, hence the rounding for the sliders. The chips compare
    // keyframes by identity, so `current` has to be the very object from `items`. Keyframe times
    // are in seconds, as `seek` takes them, but `formatPosition` gets milliseconds.
    return (
      <VideoToolFrame
        tool={tool}
        title="关键帧动画"
        exportTitle="动画生成中"
        beforeBack={beforeBack}
        onExport={() =>
          runExport(() => tool.export(keyframeJob(keyframes.items), keyframes.validationError))
        }
        player={{ pictureStyle: framed(framing, preview.fittedSize) }}
        panelHeight={272}
      >
        <ToolThumbnailBar tool={tool} />
        <View style={styles.controls}>
          {SLIDERS.map(({ name, ...slider }) => (
            <SliderRow
              key={`${name} ${refusals}`}
              {...slider}
              step={1}
              value={Math.round(framing[name])}
              format={(percent) => `${percent}%`}
              onValueChange={(value) => set(name, value)}
            />
          ))}
          <View style={[controlStyles.row, styles.times]}>
            <View style={$styles.flex1}>
              <OptionChips
                options={keyframes.items}
                labelOf={({ time }) => formatPosition(time * 1000, 1)}
                isSelected={(keyframe) => keyframe === current}
                onSelect={({ time }) => preview.seek(time)}
              />
            </View>
            <Button
              type="text"
              text="删除关键帧"
              textProps={{ size: '13', style: styles.remove }}
              disabled={!keyframes.canRemove}
              hitSlop={10}
              onPress={keyframes.remove}
            />
          </View>
        </View>
      </VideoToolFrame>
    );
  },
);

const styles = StyleSheet.create({
  controls: { paddingHorizontal: spacing.$16, paddingBottom: spacing.$12 },
  times: { gap: spacing.$12, marginTop: spacing.$8 },
  remove: { color: colors.error },
});
