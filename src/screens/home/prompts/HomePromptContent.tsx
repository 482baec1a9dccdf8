/*
 * Shows a browsable collection of prompt templates with category tabs, a choice of sort order and
 * a sheet for details. One library store per mounted component holds the selection and the list;
 * the bar changes it, and the masonry displays it. Pressing a card passes its item up to this
 * component, which opens the sheet with it.
 */
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components';
import { hapticSelection } from '@/services/haptics';
import { $styles, colors, spacing } from '@/theme';
import type { PromptItem } from './api';
import { PromptDetailModal } from './PromptDetailModal';
import { type PromptKind, PromptLibrary } from './PromptLibrary';
import { PromptMasonry } from './PromptMasonry';

const SORTS = [
  ['hot', '最热'],
  ['latest', '最新'],
] as const;

interface ChipProps {
  label?: string;
  active: boolean;
  compact?: boolean;
  onPress(): void;
}

/**
 * The compact form is for the sort orders: when active it uses the secondary button type, and when
 * inactive it has no background.
 */
const Chip = ({ label, active, compact, onPress }: ChipProps) => (
  <Button
    type={active ? (compact ? 'secondary' : 'primary') : 'default'}
    accessibilityState={{ selected: active }}
    text={label}
    textProps={{ size: compact ? '12' : '13', weight: active ? '500' : '400', numberOfLines: 1 }}
    radius={15}
    style={[compact ? styles.compact : styles.chip, compact && !active && styles.bare]}
    onPress={() => {
      hapticSelection();
      onPress();
    }}
  />
);

const TabsBar = observer(
  ({ library: { tabs, category, sortKey, select } }: { library: PromptLibrary }) => (
    <View style={styles.bar}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.row}
      >
        {tabs.map(({ key, label }) => (
          <Chip
            key={key}
            label={label}
            active={key === category}
            onPress={() => select(key, sortKey)}
          />
        ))}
      </ScrollView>
      <View style={[$styles.row, styles.row]}>
        {SORTS.map(([key, label]) => (
          <Chip
            key={key}
            compact
            label={label}
            active={key === sortKey}
            onPress={() => select(category, key)}
          />
        ))}
      </View>
    </View>
  ),
);

export const HomePromptContent = observer(({ kind }: { kind: PromptKind }) => {
  // The initialiser runs once per mount, so a later change of kind doesn't create another library.
  const [library] = useState(() => new PromptLibrary(kind));
  // Closing changes just the visibility and keeps the item, so the sheet still has its content
  // while it closes.
  const [detail, setDetail] = useState<{ item?: PromptItem; visible: boolean }>({ visible: false });
  // The callback stays the same between renders, which lets the memoised cards skip rendering.
  const open = useCallback((item: PromptItem) => setDetail({ item, visible: true }), []);
  // Selecting the defaults again does nothing in the store, so the first page has to be requested
  // here. The reset function is handed over without its object and must therefore work unbound.
  useEffect(() => {
    void library.list.load();
    return library.list.reset;
  }, []);
  // The key holds category and sort order, so changing either mounts a fresh masonry whose scroll
  // offset starts at 0.
  return (
    <>
      <TabsBar library={library} />
      <PromptMasonry
        key={`${library.category}-${library.sortKey}`}
        library={library}
        onSelect={open}
      />
      <PromptDetailModal
        item={detail.item}
        visible={detail.visible}
        onClose={() => setDetail({ ...detail, visible: false })}
      />
    </>
  );
});

const styles = StyleSheet.create({
  bar: { gap: spacing.$8, paddingVertical: spacing.$8 },
  row: { gap: spacing.$8, paddingHorizontal: spacing.page },
  chip: { height: 30, paddingHorizontal: spacing.$14 },
  compact: { height: 24, paddingHorizontal: spacing.$10 },
  bare: { backgroundColor: colors.transparent },
});
