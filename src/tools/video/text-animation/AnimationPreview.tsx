/*
 * Plays a text animation in an endless loop as a stand-alone React Native drawing, with no video
 * involved. A clock gives the position in the loop, the animation's `pose` turns it into offset,
 * opacity, scale and typed share, and the lines are drawn with these. Poses, canvas measures and
 * line breaks come from the code that the export also uses, so changes there affect both.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { baselineOf, TEXT_ANIMATIONS, TEXT_CANVAS, type TextAnimation } from '@/media';
import { colors } from '@/theme';
import { DrawnLine } from '../common/DrawnLine';
import { type AnimatedText, linesOf } from './textAnimationJob';

/** Returns the position in the loop in seconds. The loop restarts when `restart` changes. */
function useLoop(seconds: number, restart: unknown): number {
  const [time, setTime] = useState(0);
  useEffect(() => {
    const began = Date.now();
    // `frame` is replaced on each round, so that the cleanup cancels the request that is pending
    // and not the first one.
    let frame = requestAnimationFrame(function next() {
      // Uses the clock instead of counting frames, so the speed doesn't depend on the refresh
      // rate. In a loop of 3 s, 4.5 s after the beginning gives 1.5.
      setTime(((Date.now() - began) / 1000) % seconds);
      frame = requestAnimationFrame(next);
    });
    return () => cancelAnimationFrame(frame);
  }, [seconds, restart]);
  return time;
}

/** Loops the animation on a square with sides of that length. */
export function AnimationPreview({
  text,
  animation,
  seconds,
  side,
}: AnimatedText & { side: number }) {
  // Runs from 0 to 2, and `pose` gets the progress of each half separately. With 3 s, the time
  // 2.25 gives 1.5, so the first half is at 1 and the second at 0.5.
  const halves = useLoop(seconds, animation) / (seconds / 2);
  const { pose }: TextAnimation = TEXT_ANIMATIONS[animation];
  // A pose may leave out what it doesn't animate. The defaults show the text complete, opaque and
  // in place.
  const {
    x = 0,
    y = 0,
    opacity = 1,
    scale = 1,
    typed = 1,
  } = pose(Math.min(1, halves), Math.max(0, halves - 1));
  // Spreading splits by code points, so an emoji made of two UTF-16 units isn't cut in half while
  // typing.
  const characters = [...text];
  const shown = linesOf(characters.slice(0, Math.ceil(characters.length * typed)).join(''));
  const unit = side / TEXT_CANVAS.side;
  // The shift comes before the scale. The other way round, a scale of 0.5 would also halve the
  // shift.
  const transform = [{ translateX: x * unit }, { translateY: y * unit }, { scale }];
  return (
    <View style={[styles.canvas, { width: side, height: side }]}>
      <View style={[StyleSheet.absoluteFill, { opacity, transform }]}>
        {shown.map((line, index) => {
          // Counts the lines of the whole text, not of the typed part; otherwise, the lines would
          // jump whenever a new one begins.
          const baseline = baselineOf(index, linesOf(text).length) * unit;
          return (
            <DrawnLine
              key={baseline}
              text={line}
              size={TEXT_CANVAS.fontSize * unit}
              baseline={baseline}
              style={styles.text}
            />
          );
        })}
      </View>
    </View>
  );
}

/**
 * Text that moves beyond the square is cut off, as at the edge of a video frame.
 */
const styles = StyleSheet.create({
  canvas: { position: 'absolute', overflow: 'hidden', backgroundColor: colors.black },
  text: { color: colors.white },
});
