/*
 * Renders the row of status chips above the list and swaps it for the search field while the user
 * is searching. The chips write the chosen status to the shared controller, which filters the
 * list; the search field does the same with its text. Whether the field is open is known only
 * here. Opening it leaves the status filter in force, so a search runs within the chosen status.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button, PressableIcon } from '@/components';
import { radius, spacing } from '@/theme';
import { DownloadStore } from '../queue/DownloadStore';
import { DownloadController, type StatusFilter } from './DownloadController';
import { DownloadSearch } from './DownloadSearch';

/**
 * The chips appear in this order. The labels also serve as React keys, so they have to be unique.
 */
const chips: { label: string; filter: StatusFilter }[] = [
  { label: '全部', filter: undefined },
  { label: '下载中', filter: 'downloading' },
  { label: '下载完成', filter: 'completed' },
  { label: '下载失败', filter: 'failed' },
];

/**
 * Each chip observes the stores itself, so a new count or filter renders chips and not the whole
 * bar.
 */
const Chip = observer(({ label, filter }: (typeof chips)[number]) => {
  const { statusFilter, setStatusFilter } = DownloadController.shared();
  // The other chips do not read the count and so are not rendered when it changes. They use 0,
  // which hides the number.
  const count = filter === 'downloading' ? DownloadStore.shared().activeTaskCount : 0;
  // Undefined equals undefined, so '全部' is highlighted when no filter is set.
  const isOn = statusFilter === filter;
  return (
    <Button
      type={isOn ? 'secondary' : 'info'}
      accessibilityState={{ selected: isOn }}
      text={count > 0 ? `${label} ${count}` : label}
      textProps={{ size: '12', weight: '500' }}
      radius={radius.$8}
      style={styles.chip}
      onPress={() => setStatusFilter(filter)}
    />
  );
});

/** Filters the list by status or title. */
export function FilterBar() {
  const [isSearching, setSearching] = useState(false);
  if (isSearching) return <DownloadSearch onClose={() => setSearching(false)} />;
  return (
    <View style={styles.row}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.scroller}
        contentContainerStyle={styles.chips}
      >
        {chips.map((chip) => (
          <Chip key={chip.label} {...chip} />
        ))}
      </ScrollView>
      <PressableIcon
        icon="search_1"
        size={24}
        accessibilityLabel="搜索"
        onPress={() => setSearching(true)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$10,
    height: 32,
    paddingHorizontal: spacing.$12,
  },
  scroller: { flex: 1 },
  chips: { alignItems: 'center', gap: spacing.$8 },
  chip: { height: 28, paddingHorizontal: spacing.$12 },
});
