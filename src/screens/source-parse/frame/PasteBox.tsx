/*
 * Draws a multiline input with a paste button below it. The parent owns the text: typing and
 * pasting both go through `onChangeText`, and a paste replaces the whole value instead of
 * inserting at the cursor.
 */
import { StyleSheet, TextInput, View } from 'react-native';
import { Button } from '@/components';
import { paste } from '@/services/clipboard';
import { colors, radius, spacing } from '@/theme';

/**
 * Sets both the line height of the text and the height of the box, so the two must stay equal: 3
 * lines give 60 plus the padding at top and bottom.
 */
const LINE_HEIGHT = 20;

interface Props {
  value: string;
  placeholder: string;
  lines: number;
  onChangeText: (text: string) => void;
}

/** Input for links in a dialog, with a paste button. */
export function PasteBox({ lines, ...input }: Props) {
  const pasteText = async () => {
    const pasted = await paste();
    // When the clipboard yields nothing, the text already in the box is kept.
    if (pasted) input.onChangeText(pasted);
  };
  return (
    <View style={styles.column}>
      <TextInput
        {...input}
        multiline
        placeholderTextColor={colors.textDim}
        textAlignVertical="top"
        cursorColor={colors.tint}
        selectionColor={colors.tint}
        style={[styles.box, { height: lines * LINE_HEIGHT + 2 * spacing.$10 }]}
      />
      <Button
        type="secondary"
        text="粘贴"
        textProps={{ size: '12', weight: '500' }}
        radius={radius.$8}
        onPress={pasteText}
        style={styles.paste}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignSelf: 'stretch', gap: spacing.$8 },
  box: {
    padding: spacing.$10,
    borderRadius: radius.$8,
    backgroundColor: colors.background,
    fontSize: 14,
    lineHeight: LINE_HEIGHT,
    color: colors.text,
  },
  paste: { alignSelf: 'flex-end', height: 28, paddingHorizontal: spacing.$12 },
});
