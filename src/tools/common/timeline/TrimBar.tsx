import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/theme';
import { Playhead, placeOf } from './Playhead';
import { TRIM_HANDLE_WIDTH, TrimHandle } from './TrimHandle';
import { dragHandle } from './trimBarDrag';

/** Lets the user touch the playhead above and below two handles that stand side by side. */
const PLAYHEAD_REACH = 12;

export interface TrimBarProps {
  /** All times are in milliseconds. */
  duration: number;
  startTime: number;
  endTime: number;
  currentTime: number;
  /** Minimum length of the range. */
  minDuration?: number;
  /** Where the playhead can be dragged: within the kept range, or everywhere. */
  playheadRange?: 'kept' | 'whole';
  playheadColor?: string;
  height?: number;
  onTrimChange(start: number, end: number): void;
  onSeek?(time: number): void;
  onDragStart?(): void;
  onDragEnd?(): void;
  /** Background that fills the bar: video frames or a waveform. */
  children: ReactNode;
}

/** A bar with two handles that mark the part to keep, and a playhead. */
export function TrimBar({ minDuration = 1000, height = 60, ...props }: TrimBarProps) {
  const { duration, startTime, endTime } = props;
  const [width, setWidth] = useState(0);
  const track = width - 2 * TRIM_HANDLE_WIDTH;
  const start = placeOf(startTime, duration, track);
  const end = placeOf(endTime, duration, track);
  const grips = { onDragStart: props.onDragStart, onDragEnd: props.onDragEnd };

  const move = (handle: 'start' | 'end') => (from: number, dx: number) => {
    const state = { track, duration, startTime, endTime, minDuration };
    const range = dragHandle(handle, from, dx, state);
    if (range) props.onTrimChange(...range);
  };
  return (
    <View style={{ height }} onLayout={(event) => setWidth(event.nativeEvent.layout.width)}>
      {props.children}
      {/* A drag that began before the duration is known would select the minimum. */}
      {width > 0 && duration > 0 && (
        <>
          <View style={[styles.cut, styles.left, { width: TRIM_HANDLE_WIDTH + start }]} />
          <View
            style={[
              styles.cut,
              styles.right,
              { width: Math.max(0, width - TRIM_HANDLE_WIDTH - end) },
            ]}
          />
          <View
            style={[
              styles.kept,
              { left: TRIM_HANDLE_WIDTH + start, width: Math.max(0, end - start) },
            ]}
          />
          {/* Before the handles, which therefore take the touch where they cover it. */}
          <Playhead
            {...grips}
            {...(props.playheadRange !== 'whole' && { from: startTime, to: endTime })}
            width={track}
            offset={TRIM_HANDLE_WIDTH}
            duration={duration}
            currentTime={props.currentTime}
            color={props.playheadColor}
            reach={PLAYHEAD_REACH}
            onSeek={props.onSeek}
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
            left={TRIM_HANDLE_WIDTH + end}
            time={endTime}
            onMove={move('end')}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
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
});
