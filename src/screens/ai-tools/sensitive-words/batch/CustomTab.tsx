/*
 * Builds the batch editor's tab for replacing words of the user's choice. The first row binds one
 * find text and its replacement to store.choices. Below it, two WordList sections group the words
 * found in store.positions by finding type, with a replacement field and a recommendation button
 * beside each word. What is typed goes straight into BatchStore and comes back through the
 * observers, so the tab keeps no text of its own, just whether a section is folded.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Pressable, StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { Button, Text } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import { FindingType } from '../api';
import { wordsOf } from '../findings';
import { Dot } from '../parts';
import type { BatchStore } from './BatchStore';
import { markColors } from './MarkedEditor';

/**
 * The order of the props matters: a caller can override the placeholder colour, because the spread
 * follows it, but not the style, because that comes last.
 */
const Field = (props: TextInputProps) => (
  <TextInput placeholderTextColor={colors.textHint} {...props} style={styles.field} />
);

/**
 * Returns a fragment, so the label and the field become direct children of the caller's row and
 * take part in its gap and flex layout. Wrapped in a View, the field would no longer share the
 * row's free width with its neighbours.
 */
const ReplaceWith = (props: TextInputProps) => (
  <>
    <Text text="替换为" size="13" style={styles.dim} />
    <Field placeholder="替换内容" {...props} />
  </>
);

export const CustomTab = observer(({ store }: { store: BatchStore }) => (
  <>
    <View style={styles.row}>
      <Field
        placeholder="查找内容"
        value={store.choices.findText}
        onChangeText={(findText) => store.choose({ findText })}
      />
      <ReplaceWith
        value={store.choices.replaceText}
        onChangeText={(replaceText) => store.choose({ replaceText })}
      />
    </View>
    <WordList
      store={store}
      title="禁用词"
      type={FindingType.FORBIDDEN}
      color={markColors.forbidden}
    />
    <WordList
      store={store}
      title="敏感词"
      type={FindingType.SENSITIVE}
      color={markColors.sensitive}
    />
  </>
));

const WordList = observer(
  (props: { store: BatchStore; title: string; type: number; color: string }) => {
    const { store, color } = props;
    // Must stay above the early return below, since hooks have to run in the same order on each
    // render. It also means that a folded section is still folded if its words vanish and come
    // back while the tab is mounted.
    const [isOpen, setOpen] = useState(true);
    // Positions may be undefined, which counts as no words. The spread gives pairs of a word and
    // its record, and the record is handed on to store.recommend, so that the sheet can offer its
    // texts.
    const words = [...wordsOf(store.positions ?? [], props.type)];
    // A type without words shows no heading either, rather than an empty section that can be
    // unfolded.
    if (!words.length) return null;
    return (
      <>
        <Pressable
          accessibilityRole="button"
          hitSlop={6}
          style={styles.row}
          onPress={() => setOpen(!isOpen)}
        >
          <Dot color={color} />
          <Text text={props.title} size="14" weight="500" style={$styles.flex1} />
          <Text text={isOpen ? '▲' : '▼'} size="10" style={styles.dim} />
        </Pressable>
        {isOpen &&
          words.map(([word, record]) => (
            <View key={word} style={styles.row}>
              <Text text={word} size="14" numberOfLines={1} style={[styles.word, { color }]} />
              <ReplaceWith
                value={store.customReplacements.get(word) ?? ''}
                onChangeText={(text) => store.setCustomReplacement(word, text)}
              />
              <Button
                type="secondary"
                text="AI推荐"
                textProps={{ size: '12' }}
                style={styles.recommend}
                onPress={() => store.recommend(word, record)}
              />
            </View>
          ))}
      </>
    );
  },
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  field: {
    flex: 1,
    minWidth: 0,
    height: 34,
    paddingVertical: 0,
    paddingHorizontal: spacing.$10,
    borderRadius: radius.$8,
    fontSize: 14,
    color: colors.text,
    backgroundColor: colors.fill,
  },
  dim: { color: colors.textHint },
  word: { width: 72 },
  recommend: { height: 34, paddingHorizontal: spacing.$10, borderRadius: radius.$8 },
});
