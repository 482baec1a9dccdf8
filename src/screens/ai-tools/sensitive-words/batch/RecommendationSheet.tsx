/*
 * Lets the user pick a replacement for one found word in a bottom sheet. The word and its record
 * come from store.recommendation, while the AI synonyms are looked up by word in store.synonyms,
 * which holds a loading state, a failure or a list. A tapped suggestion is passed to
 * closeRecommendation, and dismissing the sheet calls the same method without a text.
 */
import { observer } from 'mobx-react-lite';
import { ActivityIndicator, ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { Chip, Chips, Modal, SelectionSheet, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { Description } from '../../components/parts';
import type { WordReplacements } from '../api';
import type { BatchStore } from './BatchStore';

/** Height of the sheet above and below the chips. */
const FRAME_HEIGHT = 100;
/**
 * Fields of a record that are not suggestions. A new text field that is not meant for the user has
 * to be added here, or it appears as a chip.
 */
const OWN_FIELDS = ['id', 'word', 'create_time', 'update_time'];

/**
 * Takes the values of all other fields that are non-empty strings, in field order. For { id: '7',
 * word: 'a', x: 'b', y: '', z: 3 } the result is ['b'].
 */
const textsOf = (record: WordReplacements = {}): string[] =>
  Object.entries(record).flatMap(([field, value]) =>
    value && typeof value === 'string' && !OWN_FIELDS.includes(field) ? [value] : [],
  );

export const RecommendationSheet = observer(({ store }: { store: BatchStore }) => {
  const { word = '', record } = store.recommendation ?? {};
  const synonyms = store.synonyms.get(word);
  // Limits the scrolling part so that the whole sheet takes about 70% of the window: a height of
  // 800 gives 560 - 100 = 460.
  const maxHeight = useWindowDimensions().height * 0.7 - FRAME_HEIGHT;
  const close = () => store.closeRecommendation();
  // The set drops repeated texts, which would otherwise give two chips the same key. An empty list
  // shows the given message instead.
  const chips = (texts: string[], emptyText: string) => (
    <Chips>
      {[...new Set(texts)].map((text) => (
        <Chip key={text} label={text} onPress={() => store.closeRecommendation(text)} />
      ))}
      {!texts.length && <Description text={emptyText} />}
    </Chips>
  );
  return (
    <Modal model="sheet" isVisible={store.isRecommending} onBackdropPress={close}>
      <SelectionSheet title={`推荐替换项: ${word}`} onClose={close}>
        <ScrollView style={{ maxHeight }} contentContainerStyle={styles.sections}>
          <Text text="✨ AI 智能替换" size="14" weight="500" />
          {synonyms === 'loading' && (
            <ActivityIndicator color={colors.tint} style={styles.spinner} />
          )}
          {synonyms === 'failed' && (
            <Chips>
              <Chip label="加载失败，点击重试" onPress={() => store.recommend(word, record)} />
            </Chips>
          )}
          {Array.isArray(synonyms) && chips(synonyms, '暂无推荐')}
          <Text text="⚡️ 快速填入" size="14" weight="500" />
          {chips(textsOf(record), '暂无记录')}
        </ScrollView>
      </SelectionSheet>
    </Modal>
  );
});

const styles = StyleSheet.create({
  sections: { gap: spacing.$12 },
  spinner: { height: 32 },
});
