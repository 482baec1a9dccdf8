/*
 * Shows the applied filters as a row of pills and edits them in a sheet. Pressing any pill opens
 * the same sheet with all filters, and the pressed one just decides which pill looks open. The
 * pills read store.applied and the sheet reads store.pending, so a tapped option marks its chip at
 * once but changes the pill after confirmation. Closing in any other way leaves the applied choice
 * as it was.
 */
import { observer } from 'mobx-react-lite';
import {
  ActivityIndicator,
  Image,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { Chip, Chips, LoadFailed, Modal, SelectionSheet, shrinkToFit, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { ButtonRow, RowButton } from '../../components/parts';
import { FILTERS, type Filter, type SensitiveWordOption } from '../api';
import type { FilterStore } from './FilterStore';

/**
 * The unset label stands in on a pill until a filter has an applied option with a non-empty name,
 * which covers the time of loading and a failed load.
 */
const texts = {
  library: { title: '词库', unset: '通用词库' },
  platform: { title: '平台', unset: '选择平台' },
  industry: { title: '行业', unset: '选择行业' },
};

/**
 * Gives an icon to platform options alone. In other cases the result is false or undefined, which
 * React renders as nothing. Half the side as radius makes the square picture round.
 */
const iconOf = (filter: Filter, option: SensitiveWordOption | undefined, side: number) =>
  filter === 'platform' &&
  option && (
    <Image
      source={{ uri: option.icon }}
      style={{ width: side, height: side, borderRadius: side / 2 }}
    />
  );

/**
 * The modal sits inside the row but opens over the screen, and its visibility follows openFilter,
 * so there is no second flag to keep in step.
 */
export const Filters = observer(({ store }: { store: FilterStore }) => (
  <View style={styles.pills}>
    {FILTERS.map((filter) => {
      const isOpen = store.openFilter === filter;
      return (
        <Chip
          key={filter}
          label={store.applied[filter]?.name || texts[filter].unset}
          isSelected={isOpen}
          before={iconOf(filter, store.applied[filter], 18)}
          after={<Text text={isOpen ? '▲' : '▼'} size="9" style={styles.arrow} />}
          textProps={shrinkToFit}
          style={styles.pill}
          onPress={() => store.toggle(filter)}
        />
      );
    })}
    <Modal
      model="sheet"
      keyboardSticky={false}
      isVisible={!!store.openFilter}
      onBackdropPress={store.close}
    >
      <FilterSheet store={store} />
    </Modal>
  </View>
));

/**
 * Has three states: a spinner while loading, a retry when loading ended without a config, and
 * otherwise the options. Retrying calls loadConfig, which sets isLoading first and so swaps the
 * failure for the spinner. The reset and confirm buttons remain in all of them.
 */
const FilterSheet = observer(({ store }: { store: FilterStore }) => {
  const { width } = useWindowDimensions();
  // Width for four chips in a line: two side margins of 16 and three gaps of 8 are taken off
  // first. A window of 375 gives (375 - 32 - 24) / 4 = 79.75, rounded down to 79, because rounding
  // up could push the fourth chip to the next line. Library chips do not use it and keep the width
  // of their label.
  const quarter = { width: Math.floor((width - 2 * 16 - 3 * 8) / 4), paddingHorizontal: 2 };
  return (
    <SelectionSheet title="筛选设置" onClose={store.close}>
      <ScrollView style={styles.list} contentContainerStyle={styles.sections}>
        {store.isLoading && <ActivityIndicator color={colors.tint} />}
        {!store.isLoading && !store.config && <LoadFailed onRetry={store.loadConfig} />}
        {store.config &&
          FILTERS.map((filter) => (
            <View key={filter} style={styles.section}>
              <Text text={texts[filter].title} size="14" weight="500" />
              <Chips>
                {store.config?.[`${filter}_options`]?.map((option) => (
                  <Chip
                    key={option.key ?? option.name}
                    label={option.name}
                    isSelected={option === store.pending[filter]}
                    before={iconOf(filter, option, 16)}
                    textProps={shrinkToFit}
                    style={filter !== 'library' && quarter}
                    onPress={() => store.select(filter, option)}
                  />
                ))}
              </Chips>
            </View>
          ))}
      </ScrollView>
      <ButtonRow>
        <RowButton text="重置" onPress={store.handleReset} />
        <RowButton type="primary" text="确认" onPress={store.handleConfirm} />
      </ButtonRow>
    </SelectionSheet>
  );
});

/**
 * The pills share the row equally through flex, so long names have to shrink to fit. The list is
 * capped in height and scrolls, which keeps the buttons below it in view.
 */
const styles = StyleSheet.create({
  pills: { flexDirection: 'row', gap: spacing.$8, paddingHorizontal: spacing.page },
  pill: { flex: 1, paddingHorizontal: spacing.$6, backgroundColor: colors.white },
  arrow: { color: colors.textHint },
  list: { maxHeight: 420 },
  sections: { gap: spacing.$16, paddingBottom: spacing.$6 },
  section: { gap: spacing.$10 },
});
