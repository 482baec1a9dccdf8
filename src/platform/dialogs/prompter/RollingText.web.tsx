/*
 * Draws a text that rolls past a fixed mark, with controls for size, speed, pause and restart.
 * Size and speed are state of this component, while `useRolling` owns the animation and the
 * dragging. Its ref must be on the element with the text, which it moves and measures, and its
 * gestures on the stage around it.
 */
import { type CSSProperties, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ink } from '../look.web';
import { useRolling } from './useRolling.web';

/**
 * `label` is what screen readers announce in place of the text, for keys that show only a sign
 * such as "−".
 */
export const Key = (props: { text: string; label?: string; onPress(): void }) => (
  <Pressable role="button" aria-label={props.label} style={styles.key} onPress={props.onPress}>
    <Text style={styles.keyText}>{props.text}</Text>
  </Pressable>
);

interface StepperProps {
  name: string;
  value: number;
  /**
   * The stepper clamps to these limits: at 64 with a step of 4, "+" gives min(64, 68) = 64.
   */
  range: [min: number, max: number, step: number];
  onChange(value: number): void;
}

const Stepper = ({ name, value, range: [min, max, step], onChange }: StepperProps) => (
  <View style={styles.stepper}>
    <Key text="−" label={`减小${name}`} onPress={() => onChange(Math.max(min, value - step))} />
    <View>
      <Text style={styles.value}>{value}</Text>
      <Text style={styles.name}>{name}</Text>
    </View>
    <Key text="+" label={`增大${name}`} onPress={() => onChange(Math.min(max, value + step))} />
  </View>
);

/** The scrolling text of all teleprompters, with its controls below. */
export function RollingText({ content, fontSize }: { content: string; fontSize: number }) {
  // The prop is only the initial size. Neither a later `fontSize` nor new content resets what the
  // user has set.
  const [size, setSize] = useState(fontSize);
  // In characters per minute. 200 gives a playback rate of 200 / 60, so 600 characters take 180
  // seconds.
  const [speed, setSpeed] = useState(200);
  const { text, isRolling, toggle, restart, gestures } = useRolling(content, speed);
  return (
    <>
      <div style={stage} {...gestures}>
        <div style={{ ...mark, marginTop: size * 0.75 - 6 }} />
        <div ref={text} data-testid="rolling-text" style={{ ...letters, fontSize: size }}>
          {content}
        </div>
      </div>
      <View style={styles.controls}>
        <Stepper name="字号" value={size} range={[16, 64, 4]} onChange={setSize} />
        <Key text={isRolling ? '暂停' : '播放'} onPress={toggle} />
        <Key text="重来" onPress={restart} />
        <Stepper name="速度" value={speed} range={[60, 600, 20]} onChange={setSpeed} />
      </View>
    </>
  );
}

/** Height of the line that the user reads. */
const LINE = '35%';
/**
 * The percentages of the mark and the text refer to this box, hence "relative". Without
 * `touchAction: 'none'`, the browser could take a touch drag for its own scrolling and cancel the
 * pointer events.
 */
const stage: CSSProperties = {
  position: 'relative',
  flex: 1,
  overflow: 'hidden',
  touchAction: 'none',
  cursor: 'grab',
};
/**
 * The borders form a triangle 12 high. The `marginTop` centres it on the first line: at size 20 a
 * line is 30 high, and 20 * 0.75 - 6 = 9 puts the middle of the mark at 15.
 */
const mark: CSSProperties = {
  position: 'absolute',
  top: LINE,
  border: '6px solid transparent',
  borderLeft: '9px solid #FFC53D',
};
const letters: CSSProperties = {
  position: 'absolute',
  top: LINE,
  left: 18,
  right: 14,
  fontFamily: 'system-ui, sans-serif',
  fontWeight: 600,
  lineHeight: 1.5,
  // With "pre-wrap", long mixed text takes a browser seconds to lay out.
  whiteSpace: 'break-spaces',
  overflowWrap: 'anywhere',
  // As on a phone, a paragraph in Arabic letters runs from right to left.
  unicodeBidi: 'plaintext',
  color: ink.white,
};

const styles = StyleSheet.create({
  controls: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-around',
    alignItems: 'center',
    gap: 2,
    padding: 10,
  },
  stepper: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  value: { minWidth: 30, fontSize: 13, textAlign: 'center', color: ink.white },
  name: { fontSize: 10, textAlign: 'center', color: 'rgba(255,255,255,0.7)' },
  key: {
    minWidth: 34,
    height: 34,
    paddingHorizontal: 11,
    borderRadius: 17,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255,255,255,0.18)',
  },
  keyText: { fontSize: 14, color: ink.white },
});
