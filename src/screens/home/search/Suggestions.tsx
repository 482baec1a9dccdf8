/*
 * Fills the search screen as long as no results are shown, with earlier keywords, recommended
 * tools and the hot lists from top to bottom. History and config both come from
 * HomeSearchController, which loads them in setup. The history and the recommendations leave
 * themselves out when they have no entries. If there is no config after loading, a retry view
 * replaces the hot lists while the history stays usable.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ActionLink, Button, keyed, LoadFailed, RemoteImage, Spinner, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { HomeSearchController } from './HomeSearchController';
import { HotLists } from './HotLists';

/**
 * The words can serve as keys because the controller stores each of them once. Tapping a chip sets
 * the keyword and searches at once, whereas clearing asks for confirmation first.
 */
const History = observer(() => {
  const { historyList, clearHistory, didHistoryTagPress } = HomeSearchController.shared();
  if (!historyList.length) return null;
  return (
    <View style={styles.block}>
      <View style={styles.heading}>
        <Text text="搜索历史" size="15" weight="600" />
        <Button
          type="text"
          text="清除记录"
          textProps={{ size: '12', style: styles.dim }}
          iconProps={{ icon: 'delete_1', size: 14, color: colors.textDim }}
          hitSlop={10}
          onPress={clearHistory}
        />
      </View>
      <View style={styles.chips}>
        {historyList.map((word) => (
          <ActionLink key={word} style={styles.chip} onPress={() => didHistoryTagPress(word)}>
            <Text text={word} size="13" numberOfLines={1} />
          </ActionLink>
        ))}
      </View>
    </View>
  );
});

/**
 * These chips carry actions from the config and follow them directly, without setting a keyword or
 * starting a search.
 */
const Recommend = observer(() => {
  const recommendList = HomeSearchController.shared().config?.search_recommend?.source_list;
  if (!recommendList?.length) return null;
  return (
    <View style={styles.block}>
      <Text text="搜索推荐" size="15" weight="600" />
      <View style={styles.chips}>
        {keyed(recommendList, (chip) => chip.title).map(([key, { icon, title, actions }]) => (
          <ActionLink key={key} actions={actions} style={styles.chip}>
            <RemoteImage uri={icon} style={styles.icon} />
            <Text text={title} size="13" numberOfLines={1} />
          </ActionLink>
        ))}
      </View>
    </View>
  );
});

/** Shown before a search. */
export const Suggestions = observer(() => {
  const { config, loading, fetchConfig } = HomeSearchController.shared();
  // Applies only until there is a first config, and hides the history for that time too.
  if (loading) return <Spinner />;
  // While the keyboard is open, React Native by default spends the first tap on closing it. With
  // 'handled' that tap reaches the chip.
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.page}
    >
      <History />
      <Recommend />
      {config ? <HotLists /> : <LoadFailed onRetry={fetchConfig} />}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  page: { gap: spacing.$20, paddingHorizontal: spacing.page, paddingVertical: spacing.$16 },
  block: { gap: spacing.$10 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  dim: { color: colors.textDim },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.$8 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$4,
    maxWidth: '100%',
    height: 30,
    paddingHorizontal: spacing.$12,
    borderRadius: 15,
    backgroundColor: colors.white,
  },
  icon: { width: 14, height: 14 },
});
