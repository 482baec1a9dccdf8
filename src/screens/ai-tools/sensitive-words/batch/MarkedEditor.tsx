/*
 * Shows the batch text in an editable box with the found words coloured. The string in
 * store.editor feeds both the input and the copy behind it, which is cut into segments by the
 * store's positions. Typing updates the editor, whose change renders both layers again, while
 * leaving the field saves an undo step. Scrolling the input shifts the copy by the same distance,
 * so the two layers stay aligned.
 */
import { observer } from 'mobx-react-lite';
import {
  ActivityIndicator,
  Animated,
  Text as Span,
  StyleSheet,
  TextInput,
  useAnimatedValue,
  View,
} from 'react-native';
import { colors, radius } from '@/theme';
import { relocate, segmentsOf } from '../findings';
import type { BatchStore } from './BatchStore';

/**
 * The keys are the mark names that the segments carry. Values need the six-digit form, because the
 * editor appends 33 as an alpha channel for the background: 0x33 is 51 of 255, or 20% opacity.
 */
export const markColors = { forbidden: '#FF4D4F', sensitive: '#FA8C16' };

/** A text input cannot colour single words, so its text is transparent above a coloured copy. */
export const MarkedEditor = observer(({ store }: { store: BatchStore }) => {
  // Positions belong to the text that was checked, not to the one being typed, so the render below
  // passes them through relocate with the current text before cutting segments.
  const { editor, positions = [] } = store;
  // Set directly from the scroll event, so scrolling needs no React state: an offset of 48 moves
  // the copy to -48.
  const translateY = useAnimatedValue(0);
  return (
    <View style={styles.box}>
      <Animated.Text
        aria-hidden
        style={[styles.text, styles.copy, { transform: [{ translateY }] }]}
      >
        {segmentsOf(editor.text, relocate(editor.text, positions)).map(({ text, mark }, index) => (
          <Span
            // biome-ignore lint/suspicious/noArrayIndexKey: a segment is known by its place in the text
            key={index}
            style={mark && { color: markColors[mark], backgroundColor: `${markColors[mark]}33` }}
          >
            {text}
          </Span>
        ))}
      </Animated.Text>
      <TextInput
        multiline
        accessibilityLabel="文案"
        autoCapitalize="none"
        autoCorrect={false}
        textAlignVertical="top"
        cursorColor={colors.tint}
        value={editor.text}
        onChangeText={editor.type}
        onBlur={editor.saveHistory}
        onScroll={({ nativeEvent }) => translateY.setValue(-nativeEvent.contentOffset.y)}
        style={[styles.text, styles.input]}
      />
      {store.detecting && (
        <ActivityIndicator size="small" color={colors.tint} style={styles.overlay} />
      )}
    </View>
  );
});

/**
 * Both layers share the text style, since a different padding, font size or line height would
 * break or place lines differently and move the colours off the words. The box clips the copy when
 * it is scrolled.
 */
const styles = StyleSheet.create({
  box: { height: 250, overflow: 'hidden', borderRadius: radius.$12, backgroundColor: colors.white },
  text: { padding: 12, fontSize: 15, lineHeight: 24 },
  copy: {
    position: 'absolute',
    left: 0,
    right: 0,
    color: colors.textStrong,
    pointerEvents: 'none',
  },
  input: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', color: colors.transparent },
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: `${colors.white}80` },
});
