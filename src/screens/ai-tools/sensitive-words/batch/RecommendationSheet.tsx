import { observer } from 'mobx-react-lite';
import { ActivityIndicator, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button, Modal, Text, useSafeSheetBottom } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import { Chip, Chips } from '../../components/Chip';
import { Description } from '../../components/parts';
import type { WordReplacements } from '../api';
import type { BatchStore } from './BatchStore';

const OWN_FIELDS = ['id', 'word', 'create_time', 'update_time'];

const textsOf = (record: WordReplacements = {}): string[] =>
  Object.entries(record).flatMap(([field, value]) =>
    value && typeof value === 'string' && !OWN_FIELDS.includes(field) ? [value] : [],
  );

export const RecommendationSheet = observer(({ store }: { store: BatchStore }) => {
  const { word = '', record } = store.recommendation ?? {};
  const synonyms = store.synonyms.get(word);
  const size = {
    maxHeight: useWindowDimensions().height * 0.7,
    paddingBottom: useSafeSheetBottom(20),
  };
  const close = () => store.closeRecommendation();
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
      <View style={[styles.sheet, size]}>
        <View style={$styles.row}>
          <Text text={`推荐替换项: ${word}`} weight="600" numberOfLines={1} style={$styles.flex1} />
          <Button type="text" text="关闭" textProps={{ size: '14' }} hitSlop={10} onPress={close} />
        </View>
        <ScrollView contentContainerStyle={styles.sections}>
          <Text text="✨ AI 智能替换" size="14" weight="500" />
          {synonyms ? (
            chips(synonyms, '暂无推荐')
          ) : (
            <ActivityIndicator color={colors.tint} style={styles.spinner} />
          )}
          <Text text="⚡️ 快速填入" size="14" weight="500" />
          {chips(textsOf(record), '暂无记录')}
        </ScrollView>
      </View>
    </Modal>
  );
});

const styles = StyleSheet.create({
  sheet: {
    gap: spacing.$16,
    padding: spacing.$16,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
  sections: { gap: spacing.$12 },
  spinner: { height: 32 },
});
