/*
 * Offers synonyms for the selected word and swaps them into the editor. The word from the opening
 * of the panel is looked up once and stays the reference, whatever has been put in its place
 * since. Each replacement reads the editor's range anew, so the user can try several words in turn
 * or go back to the first.
 */
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { Button, Grid, Skeleton, Text } from '@/components';
import { colors } from '@/theme';
import { RetryLink } from '../../components/RetryLink';
import { ValueChip } from '../../components/ValueChip';
import { fetchDubbingSynonym, useLookUp } from '../lookUp';
import { OriginalText, Panel, panelStyles } from './Panel';
import { KeyboardToolbarContentSelectionExample, mainEditor, useSelection } from './selection';

const placeholders = Array.from({ length: 8 }, (_, index) => (
  <Skeleton key={String(index)} height={36} />
));

export function KeyboardToolbarContentSynonym() {
  // `selection.text` isn't changed by a replacement. That keeps the list in place and lets the
  // restore button put the original word back through the same onItemPress.
  const selection = useSelection('请选择需要替换\n近义词的文字');
  const { loading, answer, hasFailed, retry } = useLookUp(selection.text, fetchDubbingSynonym);
  // Words are used as React keys, so duplicates are dropped: ['a', 'b', 'a'] gives two chips.
  // While there is no answer, the set is made from undefined and is empty.
  const words = [...new Set(answer?.list)];
  // A ref, because it changes at once. With state, a second tap before the next render would still
  // see the old value.
  const isReplacing = useRef(false);

  /** The new word stays selected, so that the next choice replaces it. */
  async function onItemPress(word: string) {
    // A second tap would read the range of the word that is being replaced.
    if (isReplacing.current) return;
    // Set before the first await, so that no other tap can slip in between.
    isReplacing.current = true;
    // Read for each replacement because the length may differ by now: after a word of two
    // characters was replaced by one of three, the next choice has to replace three.
    const range = await selection.getRange();
    if (range) await mainEditor()?.replaceText(range.index, range.length, word);
    isReplacing.current = false;
  }

  return (
    <Panel
      title="近义词"
      hint="长按选择词语，可使用下方的近义词替换"
      accessory={
        <Button
          type="secondary"
          text="恢复原词"
          textProps={{ size: '12', weight: '500' }}
          disabled={!selection.text}
          style={panelStyles.smallButton}
          onPress={() => onItemPress(selection.text)}
        />
      }
    >
      {selection.text ? (
        <>
          <OriginalText label="原始词语" text={selection.text} width={155} numberOfLines={0} />
          <Text text="近义词" size="14" weight="500" />
          <Grid columns={4} gap={{ x: 12, y: 16 }}>
            {loading
              ? placeholders
              : words.map((word) => (
                  <ValueChip key={word} label={word} onPress={() => onItemPress(word)} />
                ))}
          </Grid>
          {hasFailed && <RetryLink style={styles.failure} onPress={retry} />}
          {!loading && !hasFailed && !words.length && (
            <Text text="暂无近义词" size="14" style={styles.none} />
          )}
        </>
      ) : (
        <KeyboardToolbarContentSelectionExample text="长按选择对应文本，即可设置近义词" />
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({
  failure: { height: 72 },
  none: { lineHeight: 72, textAlign: 'center', color: colors.textDim },
});
