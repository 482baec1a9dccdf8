/*
 * Draws a strip of video frames with draggable marks for the start, the end, the cover and the
 * playhead. The strip's measured width converts between pixels and milliseconds. During a drag,
 * `MarkLayer` keeps a local copy of the marks, limited by `boundMark`; on release,
 * `LivePhoto.drop` takes over the final time and the copy is cleared.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Drag, Draggable, Text } from '@/components';
import { videoPlayerEvent } from '@/media/player';
import { colors, radius, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { formatPosition } from '@/tools/common/format';
import { FrameRow } from '@/tools/common/timeline/FrameRow';
import type { VideoFrames } from '@/tools/common/timeline/VideoFrames';
import { boundMark, type LivePhoto, type Marks } from './LivePhoto';

/**
 * Also the side margin of the bar. The handles sit outside the range, so they need this space when
 * the range touches an end of the strip.
 */
const HANDLE_WIDTH = 14;
/** Extra touch area on the outer side, because a handle is narrower than a finger. */
const REACH = 12;

/** Frame strip of the whole video, with the marks of a live photo on top. */
export const LivePhotoTrimBar = observer(
  ({ photo, frames }: { photo: LivePhoto; frames?: VideoFrames }) => {
    // Stays 0 until the layout is known. The marks aren't rendered before that, as their positions
    // and drag distances depend on it.
    const [width, setWidth] = useState(0);
    const isLoading = !frames || frames.isLoading;
    return (
      <View style={styles.bar}>
        <View
          style={styles.strip}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        >
          <FrameRow frames={isLoading ? [] : frames.list} loading={isLoading} />
          {width > 0 && <MarkLayer photo={photo} width={width} />}
        </View>
        <View style={[controlStyles.row, styles.times]}>
          <Text
            text={formatPosition(photo.range.startTime, 1)}
            size="11"
            style={controlStyles.dim}
          />
          <Text text={formatPosition(photo.range.endTime, 1)} size="11" style={controlStyles.dim} />
        </View>
      </View>
    );
  },
);

/** Only this layer renders while dragging. `photo` changes on release. */
const MarkLayer = observer(({ photo, width }: { photo: LivePhoto; width: number }) => {
  // The marks as they appear during a drag; undefined otherwise, so that `photo.marks` shows
  // through.
  const [held, setHeld] = useState<Marks>();
  const { duration } = photo;
  const marks = held ?? photo.marks;
  // Converts a mark's time to pixels: 3000 of 10,000 ms on a strip of 300 is at 90. The duration
  // must not be 0.
  const at = (mark: keyof Marks) => (marks[mark] / duration) * width;

  // The drag carries the marks from its start. Positions are calculated from those and not from
  // the last move, so the limits stay fixed and a finger that overshoots has to come back before
  // the mark follows again.
  const dragOf = (mark: keyof Marks): Drag<{ from: Marks; time: number }> => ({
    onStart() {
      videoPlayerEvent.pause();
      return { from: marks, time: marks[mark] };
    },
    onMove(drag, dx) {
      // `dx` is the distance since the start of the drag: 30 pixels on a strip of 300 move a mark
      // by 1000 ms in a video of 10,000 ms.
      drag.time = boundMark(mark, drag.from[mark] + (dx / width) * duration, drag.from, duration);
      setHeld({ ...drag.from, [mark]: drag.time });
    },
    // Drops the mark before clearing `held`, so that `photo.marks` already has the new position
    // when it shows again. Releasing the cover also makes its position custom.
    onEnd({ time }) {
      photo.drop(mark, time);
      setHeld(undefined);
    },
  });
  const draggable = (mark: keyof Marks) => ({ testID: `mark-${mark}`, drag: dragOf(mark) });
  // Later siblings lie on top, so the handles win over the playhead and the cover where they
  // overlap. The offsets 13 and 10 belong to the widths 28 and 22 in the styles: they put the left
  // edge of the centred line, 2 wide, exactly at the mark.
  return (
    <>
      <View style={[styles.shade, { left: 0, width: at('start') }]} />
      <View style={[styles.shade, { right: 0, width: width - at('end') }]} />
      <Draggable {...draggable('cover')} style={[styles.cover, { left: at('cover') - 13 }]}>
        <View style={[styles.line, styles.coverLine]} />
        <Text text="封面" size="9" style={styles.coverText} />
      </Draggable>
      <Draggable
        {...draggable('playhead')}
        style={[styles.playhead, { left: at('playhead') - 10 }]}
      >
        <View style={[styles.line, styles.playheadLine]} />
      </Draggable>
      <Draggable
        {...draggable('start')}
        style={[styles.reach, { left: at('start') - HANDLE_WIDTH - REACH, paddingLeft: REACH }]}
      >
        <View style={[controlStyles.centered, styles.handle, styles.start]}>
          <View style={styles.grip} />
        </View>
      </Draggable>
      <Draggable
        {...draggable('end')}
        style={[styles.reach, { left: at('end'), paddingRight: REACH }]}
      >
        <View style={[controlStyles.centered, styles.handle, styles.end]}>
          <View style={styles.grip} />
        </View>
      </Draggable>
    </>
  );
});

const fullHeight = { position: 'absolute', top: 0, bottom: 0 } as const;

/**
 * The cover's line starts 16 above the strip and is 66 long, so it ends at the lower edge of the
 * strip, which is 50 high, and the label follows below.
 */
const styles = StyleSheet.create({
  bar: { marginHorizontal: HANDLE_WIDTH, marginTop: spacing.$8 },
  strip: { height: 50 },
  // Leaves space for the cover's label in the middle.
  times: { justifyContent: 'space-between', marginTop: spacing.$14 },
  shade: { ...fullHeight, backgroundColor: colors.scrim, pointerEvents: 'none' },
  reach: { ...fullHeight, width: HANDLE_WIDTH + REACH },
  handle: { flex: 1, backgroundColor: colors.tint },
  start: { borderTopLeftRadius: radius.$4, borderBottomLeftRadius: radius.$4 },
  end: { borderTopRightRadius: radius.$4, borderBottomRightRadius: radius.$4 },
  grip: { width: 3, height: 20, borderRadius: radius.$2, backgroundColor: colors.white },
  line: { width: 2, alignSelf: 'center' },
  cover: { position: 'absolute', top: -16, width: 28 },
  coverLine: { height: 66, backgroundColor: colors.error },
  coverText: { color: colors.error, textAlign: 'center', userSelect: 'none' },
  playhead: { ...fullHeight, top: -4, bottom: -4, width: 22 },
  playheadLine: {
    flex: 1,
    backgroundColor: colors.white,
    boxShadow: `0px 0px 3px 0px ${colors.scrim}`,
  },
});
