/*
 * Draws the strip of frames with its handles, shaded ends and playhead, and turns drags into new
 * ranges. The range is not stored here: a drag goes through dragHandle to onTrimChange, and the
 * handles move only when the caller passes new times. The measured width is the only state, and
 * all positions are derived from it on each render.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatDuration, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { FrameRow } from '../FrameRow';
import { Playhead, placeOf } from '../Playhead';
import { HANDLE_WIDTH, TrimHandle } from './TrimHandle';
import { dragHandle } from './trimBarDrag';

export interface TrimBarProps {
  frames: string[];
  /** All times in milliseconds. */
  duration: number;
  startTime: number;
  endTime: number;
  currentTime: number;
  /** The shortest range that a drag can leave. */
  minDuration?: number;
  loading?: boolean;
  /**
   * Receives both ends, even though a drag moves one handle.
   */
  onTrimChange(start: number, end: number): void;
  onSeek(time: number): void;
  onDragStart?(): void;
  onDragEnd?(): void;
}

/** The frames of a video between two handles that mark the part to keep. */
export function TrimBar({ frames, loading = false, minDuration = 1000, ...props }: TrimBarProps) {
  const { duration, startTime, endTime, currentTime, onTrimChange, onSeek } = props;
  // Stays 0 until the first layout, and until then only the frames are drawn, without handles or
  // playhead.
  const [width, setWidth] = useState(0);
  // The part of the bar that stands for the duration. A handle's width is reserved at each end, so
  // that the handles fit at the very start and end: with handles of 20, a bar of 340 would leave a
  // track of 300. Positions on the track need HANDLE_WIDTH added to become positions in the bar,
  // except for the start handle, which lies just before the kept part.
  const track = width - 2 * HANDLE_WIDTH;
  const start = placeOf(startTime, duration, track);
  const end = placeOf(endTime, duration, track);
  // The handles and the playhead share these callbacks, so the caller cannot tell which of them
  // was grabbed.
  const grips = { onDragStart: props.onDragStart, onDragEnd: props.onDragEnd };

  // Takes the side first, so that each handle gets its own callback. The limits are read from the
  // current render.
  const move = (handle: 'start' | 'end') => (from: number, dx: number) => {
    const state = { track, duration, startTime, endTime, minDuration };
    const range = dragHandle(handle, from, dx, state);
    // Without a range from dragHandle, the caller hears nothing and the old range stays.
    if (range) onTrimChange(...range);
  };
  return (
    <View style={styles.panel}>
      <View style={styles.bar} onLayout={(event) => setWidth(event.nativeEvent.layout.width)}>
        <FrameRow frames={frames} loading={loading} />
        {width > 0 && (
          <>
            <View style={[styles.cut, styles.left, { width: HANDLE_WIDTH + start }]} />
            <View
              style={[styles.cut, styles.right, { width: Math.max(0, width - HANDLE_WIDTH - end) }]}
            />
            <View
              style={[styles.kept, { left: HANDLE_WIDTH + start, width: Math.max(0, end - start) }]}
            />
            <TrimHandle
              {...grips}
              side="start"
              left={start}
              time={startTime}
              onMove={move('start')}
            />
            <TrimHandle
              {...grips}
              side="end"
              left={HANDLE_WIDTH + end}
              time={endTime}
              onMove={move('end')}
            />
            <Playhead
              {...grips}
              width={track}
              offset={HANDLE_WIDTH}
              duration={duration}
              currentTime={currentTime}
              from={startTime}
              to={endTime}
              onSeek={onSeek}
            />
          </>
        )}
      </View>
      <Text
        text={`总时长：${formatDuration((endTime - startTime) / 1000)}`}
        size="12"
        style={styles.length}
      />
    </View>
  );
}

/**
 * The shades and the frame of the kept part ignore touches, because they lie over the strip. The
 * kept part has no side borders, since the handles close it there.
 */
const styles = StyleSheet.create({
  panel: {
    paddingHorizontal: spacing.$16,
    paddingVertical: spacing.$12,
    backgroundColor: colors.white,
  },
  bar: { height: 60 },
  cut: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
    pointerEvents: 'none',
  },
  left: { left: 0, borderTopLeftRadius: 8, borderBottomLeftRadius: 8 },
  right: { right: 0, borderTopRightRadius: 8, borderBottomRightRadius: 8 },
  kept: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    borderTopWidth: 3,
    borderBottomWidth: 3,
    borderColor: colors.tint,
    pointerEvents: 'none',
  },
  length: { marginTop: spacing.$8, color: colors.textDim, textAlign: 'right' },
});
