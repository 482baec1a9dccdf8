/*
 * Connects the panels with the selection in the main editor. useSelection takes a copy of the
 * selected text when a panel opens, which decides whether the panel shows its controls or the
 * example picture. Positions are not kept: they are read from the editor again just before a
 * change. SpanActions brings both together, playing the copied text with a mark or applying the
 * mark to the current range.
 */
import { useEffect, useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { showToast } from '@/services/overlays';
import { colors, spacing } from '@/theme';
import { IMG_DUBBING_SELECTION_EXAMPLE } from '@/theme/pictures';
import { ActionRow } from '../../components/ActionRow';
import type { Span } from '../../script/contents';
import { spanToText } from '../../script/write';
import { DubbingContentController } from '../../workspace/DubbingContentController';
import { TrialButton } from '../../workspace/TrialButton';

/**
 * Looked up on each call, since the ref may be empty or hold another editor later. Callers use
 * `?.` for that reason.
 */
export const mainEditor = () => DubbingContentController.shared().editorRef.current;

type Selection = ReturnType<typeof useSelection>;

/**
 * Returns the text that was selected when the panel opened, or '' if it is unsuitable. `validate`
 * returns an error message for an unsuitable text.
 */
export function useSelection(emptyToast: string, validate?: (text: string) => string | undefined) {
  const [text, setText] = useState('');

  async function loadSelectionText() {
    const editor = mainEditor();
    const range = await editor?.getRange();
    // Without an editor or a range the text stays '' and no toast appears.
    if (!editor || !range) return;
    const selected = await editor.getText(range.index, range.length);
    // An empty selection gives `emptyToast` and never reaches `validate`, so validators can count
    // on at least one character.
    const validationError = selected ? validate?.(selected) : emptyToast;
    if (validationError) showToast(validationError);
    else setText(selected);
  }
  // Runs once, so selecting other words while the panel is open doesn't change `text`. `void`
  // keeps the promise from being returned, as React expects a cleanup function there.
  useEffect(() => void loadSelectionText(), []);

  /** Reads the current range, because inserting a pause clears the selection. */
  async function getRange() {
    const range = await mainEditor()?.getRange();
    if (range?.length === 0) showToast(emptyToast);
    // Callers get a range of at least one character or undefined. A range of length 0 has caused a
    // toast by then, a missing one hasn't.
    return range?.length ? range : undefined;
  }

  async function mark(span: Span) {
    // Clearing the text hides SpanActions and brings back the example, so the same selection can't
    // be marked by a second press. The range is unaffected, as it comes from the editor.
    setText('');
    const range = await getRange();
    if (range) await mainEditor()?.format(range.index, range.length, span);
  }

  return { text, getRange, mark };
}

interface SpanActionsProps {
  selection: Selection;
  insertText: string;
  /** Undefined until the user has entered a value. */
  span: Span | undefined;
  missingToasts?: { trial: string; insert: string };
}

/** Buttons that play the selected words with the new mark, or apply it. */
export function SpanActions({ selection, insertText, span, missingToasts }: SpanActionsProps) {
  // `void` makes the result undefined, so that the trial button gets no overrides when the value
  // is missing.
  const tellMissing = (step: 'trial' | 'insert') => void showToast(missingToasts?.[step] ?? '');
  // Lets panels pass this as their footer without checking the selection themselves.
  if (!selection.text) return null;
  return (
    <ActionRow
      text={insertText}
      onPress={() => (span ? selection.mark(span) : tellMissing('insert'))}
    >
      <TrialButton
        getOverrides={() =>
          span ? { text: spanToText(selection.text, span) } : tellMissing('trial')
        }
      />
    </ActionRow>
  );
}

/**
 * Takes the place of a panel's controls while there is no usable selection, and shows how to make
 * one.
 */
export const KeyboardToolbarContentSelectionExample = ({
  image = IMG_DUBBING_SELECTION_EXAMPLE,
  text,
}: {
  image?: ImageSourcePropType;
  text: string;
}) => (
  <View style={styles.example}>
    <Image source={image} style={styles.picture} />
    <Text text={text} size="14" weight="500" style={styles.hint} />
  </View>
);

const styles = StyleSheet.create({
  example: { alignItems: 'center', gap: spacing.$8 },
  picture: { width: 188, height: 120 },
  hint: { color: colors.textDim },
});
