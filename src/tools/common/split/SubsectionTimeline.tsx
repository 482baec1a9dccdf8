/*
 * Timeline card for placing split points: a track with the markers and the playhead, a readout
 * with fine-tune buttons, and buttons to add a point or delete the selected one. Everything acts
 * on the shared `SplitPoints`; the card itself keeps only the measured track width, with which
 * times are turned into pixels. Tapping a marker selects its point, which makes the delete button
 * appear; deleting clears the selection and hides it again. Dragging and fine-tuning both go
 * through `onDragStart`, so the player is paused in either case.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button, Icon, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { controlStyles } from '../controls/look';
import { ToolCard } from '../controls/ToolCard';
import { formatPosition } from '../format';
import { Playhead, placeOf } from '../timeline/Playhead';
import { FineTune } from './FineTune';
import { splitColors } from './look';
import type { SplitPoints } from './SplitPoints';

interface SubsectionTimelineProps {
  points: SplitPoints;
  /** The user starts dragging the position: pause the player. */
  onDragStart(): void;
  /** Background of the track: video frames or a waveform. */
  children: ReactNode;
}

/** Timeline on which the user moves the position, and adds or deletes split points. */
export const SubsectionTimeline = observer(
  ({ points, onDragStart, children }: SubsectionTimelineProps) => {
    // `currentTime` must not be read in this component, only in `Position` and `Head`, or the
    // whole card would render as the sound or video plays.
    const { media, selectedPointId } = points;
    // Width of the track in layout units, 0 until the first layout. Markers and playhead share it,
    // so that a point lies exactly under the playhead position at which it was added.
    const [width, setWidth] = useState(0);
    return (
      <ToolCard>
        <Tip />
        <View style={[controlStyles.row, styles.timeRow]}>
          <Position points={points} />
          <FineTune media={media} onStep={onDragStart} />
        </View>
        <View
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
          style={styles.track}
        >
          <View style={styles.ground}>{children}</View>
          {points.items.map(({ id, time }) => (
            <Marker
              key={id}
              label={`分割点 ${formatPosition(time, 2)}`}
              place={placeOf(time / 1000, media.duration, width)}
              selected={id === selectedPointId}
              onPress={() => points.toggleSelection(id)}
            />
          ))}
          <Head points={points} width={width} onDragStart={onDragStart} />
        </View>
        <View style={[controlStyles.row, styles.actions]}>
          <View style={styles.side} />
          <Button
            type="primary-linear-gradient"
            text="添加分割点"
            iconProps={{ icon: 'edit_12', size: 18, color: colors.white }}
            textProps={{ size: '15', weight: '600' }}
            onPress={points.handleAddSplitPointAtCurrentTime}
            style={[styles.button, styles.add]}
          />
          <View style={styles.side}>
            {selectedPointId && (
              <Button
                vertical
                gap={2}
                text="删除选中"
                iconProps={{ icon: 'delete_1', size: 16, color: splitColors.selectedPoint }}
                textProps={{
                  size: '12',
                  weight: '500',
                  style: { color: splitColors.selectedPoint },
                }}
                onPress={() => points.handleDeleteSplitPoint(selectedPointId)}
                style={[styles.button, styles.delete]}
              />
            )}
          </View>
        </View>
      </ToolCard>
    );
  },
);

// Separate observers of the playing position, so that the card does not render on every frame.
const Position = observer(({ points }: { points: SplitPoints }) => (
  <Text
    text={`当前位置: ${formatPosition(points.media.currentTime * 1000, 2)}`}
    size="13"
    style={[controlStyles.label, styles.position]}
  />
));

/**
 * The width is the one measured by the card, since the playhead needs the same scale as the
 * markers.
 */
type HeadProps = Omit<SubsectionTimelineProps, 'children'> & { width: number };

/**
 * Lies above the markers, so the playhead covers the marker of a point just added and takes its
 * taps. `onTap` passes them on to the nearest point within one marker width, converted to seconds:
 * on a track 300 wide with 10 seconds, 12 / 300 × 10 = 0.4. The wrapper itself is `box-none`, so
 * touches beside the playhead still reach the markers. `media.seek` is handed over without its
 * object, so it has to work without `this`.
 */
const Head = observer(({ points, points: { media }, ...playhead }: HeadProps) => (
  <View style={styles.above}>
    <Playhead
      {...playhead}
      hasTriangle
      color={colors.tint}
      duration={media.duration}
      currentTime={media.currentTime}
      onSeek={media.seek}
      onTap={() => points.toggleAtPosition((MARKER_WIDTH / playhead.width) * media.duration)}
    />
  </View>
));

interface MarkerProps {
  label: string;
  /**
   * Horizontal centre of the marker, measured from the left edge of the track.
   */
  place: number;
  selected: boolean;
  onPress(): void;
}

/**
 * Shifted left by half its width, so that the line stands on the point's time: a place of 150
 * gives a left edge of 144. Markers can overlap on long media, where the minimum distance of one
 * second is only a few pixels; the selected one is then raised above its neighbours.
 */
function Marker({ label, place, selected, onPress }: MarkerProps) {
  const backgroundColor = selected ? splitColors.selectedPoint : splitColors.point;
  // Line width and dot diameter. The larger dot fills `MARKER_WIDTH` completely, so a bigger one
  // needs a wider marker.
  const [line, dot] = selected ? [3, 12] : [2, 10];
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ selected }}
      onPress={onPress}
      style={[styles.marker, { left: place - MARKER_WIDTH / 2, zIndex: selected ? 1 : 0 }]}
    >
      <View style={{ width: dot, height: dot, borderRadius: dot / 2, backgroundColor }} />
      <View style={{ flex: 1, width: line, backgroundColor }} />
    </Pressable>
  );
}

/**
 * The small bar and dot are drawn in the colours of the real playhead and of an unselected marker.
 * The texts name these colours as blue and orange, so they have to change together with the theme.
 */
const Tip = () => (
  <View style={styles.tip}>
    <Icon icon="warning_1" size={14} color={colors.tint} />
    <View style={styles.tipLines}>
      <TipLine before="拖动蓝色指示条" after="选择位置，点击按钮可添加分割点">
        <View style={styles.tipBar} />
      </TipLine>
      <TipLine before="点击橙色分割标记" after="选中后可删除分割点">
        <View style={styles.tipDot} />
      </TipLine>
    </View>
  </View>
);

/**
 * The drawing is a view between two texts, so the line is a row that may wrap instead of a single
 * text.
 */
const TipLine = (props: { before: string; after: string; children: ReactNode }) => (
  <View style={[controlStyles.row, styles.tipLine]}>
    <Text text={props.before} size="11" style={controlStyles.label} />
    {props.children}
    <Text text={props.after} size="11" style={controlStyles.label} />
  </View>
);

/**
 * Also sets how close a tap on the playhead must be to a point. It has to stay above `styles`,
 * which reads it as soon as the module loads; the components read it only when they render.
 */
const MARKER_WIDTH = 12;

/**
 * Stacking on the track: markers use 0, or 1 if selected, and `above` uses 2 to keep the playhead
 * on top. Markers reach 8 beyond the track at both ends, which is why only `ground` clips its
 * content and `track` does not.
 */
const styles = StyleSheet.create({
  timeRow: { justifyContent: 'space-between' },
  position: { fontVariant: ['tabular-nums'] },
  track: { height: 60, marginVertical: spacing.$6 },
  ground: {
    flex: 1,
    overflow: 'hidden',
    borderRadius: radius.$8,
    backgroundColor: splitColors.track,
  },
  marker: { position: 'absolute', top: -8, bottom: -8, width: MARKER_WIDTH, alignItems: 'center' },
  above: { ...StyleSheet.absoluteFill, zIndex: 2, pointerEvents: 'box-none' },
  actions: { gap: spacing.$8 },
  // Equal sides keep the button for the next point in its place when the other one appears.
  side: { flex: 1, minWidth: 0, alignItems: 'flex-start' },
  button: { height: 44, borderRadius: 22 },
  add: { minWidth: 160, paddingHorizontal: spacing.$16 },
  delete: { paddingHorizontal: spacing.$6, backgroundColor: colors.errorBackground },
  tip: {
    flexDirection: 'row',
    gap: spacing.$6,
    padding: spacing.$10,
    borderRadius: radius.$8,
    backgroundColor: colors.tintFill,
  },
  tipLines: { flex: 1, gap: spacing.$4 },
  tipLine: { flexWrap: 'wrap', columnGap: spacing.$4 },
  tipBar: { width: 3, height: 12, borderRadius: 1.5, backgroundColor: colors.tint },
  tipDot: { width: 8, height: 8, borderRadius: 4, backgroundColor: splitColors.point },
});
