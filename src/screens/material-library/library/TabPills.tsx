/*
 * Draws the tabs as a row of pills that scrolls sideways. A tap only changes the selection in the
 * shared controller, and the observers of activeTabId, this row among them, then draw again.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet } from 'react-native';
import { Button } from '@/components';
import { colors, spacing } from '@/theme';
import { MaterialLibraryController } from './MaterialLibraryController';

const SELECTED = ['#5EA1FF', '#2F7BFF'];

export const TabPills = observer(() => {
  const { config, activeTabId, setActiveTabId } = MaterialLibraryController.shared();
  // Covers both the time before the config arrives and a config without tabs.
  if (!config?.tab_list?.length) return null;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.bar}
      contentContainerStyle={styles.row}
    >
      {config.tab_list.map(({ tab_id, tab_title }) => {
        // Compared by id, so the highlight also follows a selection made by the controller, such
        // as the first tab after a refresh.
        const selected = tab_id === activeTabId;
        return (
          <Button
            key={tab_id}
            type="text"
            accessibilityState={{ selected }}
            text={tab_title}
            textProps={{ size: '13', weight: '500', style: selected ? styles.on : styles.off }}
            gradientColors={selected ? SELECTED : undefined}
            radius={15}
            style={styles.pill}
            onPress={() => setActiveTabId(tab_id)}
          />
        );
      })}
    </ScrollView>
  );
});

/**
 * A ScrollView grows and shrinks by default, so without the zeros the bar would share the free
 * height with the content below.
 */
const styles = StyleSheet.create({
  bar: { flexGrow: 0, flexShrink: 0, marginVertical: spacing.$8 },
  row: { gap: spacing.$8, paddingHorizontal: spacing.page },
  pill: { height: 30, paddingHorizontal: spacing.$14 },
  on: { color: colors.white, fontWeight: '600' },
  off: { color: '#5B7EBF' },
});
