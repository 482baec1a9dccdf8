/*
 * Renders one subtitle row, its start time beside a text box, and estimates the height of such a
 * row before it exists. A tap on the row seeks to the line, while a tap on the box also turns its
 * text into an input field. Typed text goes through the cursor to the result controller and comes
 * back as the text to show; leaving the field saves it. The measurements below feed both the
 * styles and the estimate, so the two have to change together.
 */
import { observer } from 'mobx-react-lite';
import { useLayoutEffect, useState } from 'react';
import { Pressable, StyleSheet, TextInput } from 'react-native';
import { type RowProps, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import type { TextParseLine } from '@/tasks';
import { colors, radius } from '@/theme';
import { ResultPreferences } from '../store/ResultPreferences';
import { TextParseResultController } from '../store/TextParseResultController';
import type { LineCursor } from './LineCursor';

/**
 * Used for the static text and the input alike, so a row keeps its line spacing when editing
 * starts.
 */
const LINE_HEIGHT = 25;
const TIME_WIDTH = 44;
const ROW = { vertical: 6, horizontal: 12, gap: 4 };
const BOX = { vertical: 8, horizontal: 10, border: 1 };

/** Exact for Chinese, whose characters are as wide as the font size. */
export function estimateRowHeight(text = '', fontSize: number, listWidth: number): number {
  const around = TIME_WIDTH + ROW.gap + 2 * (ROW.horizontal + BOX.horizontal + BOX.border);
  // With a list width of 375 and a font size of 16, the space around the text is 94, which leaves
  // 281 and so 17 characters a line. A text of 40 characters then takes 3 lines, and the row is 3
  // * 25 + 30 = 105 high. Empty or missing text still counts as one line, giving 55.
  const lines = Math.ceil(text.length / Math.floor((listWidth - around) / fontSize));
  return Math.max(1, lines) * LINE_HEIGHT + 2 * (ROW.vertical + BOX.vertical + BOX.border);
}

interface FieldProps {
  text: string;
  fontSize: number;
  onChange(text: string): void;
  /**
   * Can be called twice for one edit, on blur and again on unmounting. The second call does
   * nothing, because finishEditing returns early once this row is no longer the one being edited.
   */
  onBlur(): void;
}

function Field({ text, fontSize, onChange, onBlur }: FieldProps) {
  // The input is given an explicit height, which starts at one line and follows the content size
  // as the text wraps.
  const [height, setHeight] = useState(LINE_HEIGHT);
  // Saves on unmounting, because a field that is scrolled away or closed by the back key gets no
  // blur event. A layout effect runs before the screen's own effect, which drops the task.
  useLayoutEffect(() => () => void onBlur(), []);
  return (
    <TextInput
      autoFocus
      multiline
      accessibilityLabel="字幕内容"
      value={text}
      cursorColor={colors.tint}
      style={[styles.text, styles.field, { fontSize, height }]}
      onContentSizeChange={({ nativeEvent }) =>
        setHeight(Math.max(LINE_HEIGHT, nativeEvent.contentSize.height))
      }
      onChangeText={onChange}
      onBlur={onBlur}
    />
  );
}

interface Props extends RowProps<TextParseLine> {
  cursor: LineCursor;
  /**
   * Receives the laid-out height, padding included, which replaces the estimate for this row.
   */
  onHeight(index: number, height: number): void;
}

export const ContentSrtItem = observer(({ item, index, cursor, onHeight }: Props) => {
  const { fontSize } = ResultPreferences.shared();
  const isActive = cursor.isActive(index);
  // Asked from the controller and not read from the item, because typing is handed to the
  // controller and the input shows whatever comes back here.
  const text = TextParseResultController.shared().subtitleOf(index, item);
  const tint = isActive && styles.tinted;
  return (
    <Pressable
      accessibilityState={{ selected: isActive }}
      style={[styles.row, isActive && styles.activeRow]}
      onLayout={({ nativeEvent }) => onHeight(index, nativeEvent.layout.height)}
      onPress={() => cursor.choose(index)}
    >
      <Text
        text={formatDuration((item.start_time ?? 0) / 1000)}
        size="14"
        weight="500"
        style={[styles.time, tint]}
      />
      <Pressable
        focusable={false}
        style={[styles.box, isActive && styles.activeBox]}
        onPress={() => cursor.isEditing(index) || cursor.edit(index)}
      >
        {cursor.isEditing(index) ? (
          <Field
            text={text}
            fontSize={fontSize}
            onChange={(typed) => cursor.type(index, typed)}
            onBlur={() => cursor.finishEditing(index)}
          />
        ) : (
          <Text text={text} style={[styles.text, { fontSize }, tint]} />
        )}
      </Pressable>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: ROW.gap,
    paddingVertical: ROW.vertical,
    paddingHorizontal: ROW.horizontal,
  },
  activeRow: { backgroundColor: '#3D8AFF33' },
  time: { minWidth: TIME_WIDTH, marginTop: 13, color: colors.textDim },
  box: {
    flex: 1,
    paddingVertical: BOX.vertical,
    paddingHorizontal: BOX.horizontal,
    borderWidth: BOX.border,
    borderColor: colors.border,
    borderRadius: radius.$10,
    backgroundColor: '#F2F5FA',
  },
  activeBox: { borderColor: colors.white, backgroundColor: colors.white },
  text: { minHeight: LINE_HEIGHT, lineHeight: LINE_HEIGHT, color: colors.text },
  field: { padding: 0, textAlignVertical: 'top' },
  tinted: { color: colors.tint },
});
