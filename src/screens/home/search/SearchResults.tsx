/*
 * Shows the answer of the selected tab, which HomeSearchController keeps separately for each of
 * the three tabs. Selecting a tab that has no answer yet starts a search for it. While searches
 * for the keyword are pending, for whichever tab, a spinner takes the place of the content. After
 * that comes the retry view if the selected tab has failed, or else its answer: the matches,
 * followed by recommendations.
 */
import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { Image, ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Grid, Icon, LoadFailed, Spinner, Text } from '@/components';
import { quietly } from '@/services/quietly';
import { $styles, colors, radius, spacing } from '@/theme';
import { type IconKey, IMG_COMMON_EMPTY } from '@/theme/pictures';
import type { HomeSearchResult } from './api';
import { HomeSearchController } from './HomeSearchController';
import { ResultTabsContentHotSourceItem, ToolCardItem } from './resultCards';
import { ResultTabsContentHotAnchorItem } from './voiceResult';

const TABS = [
  ['tools', '工具'],
  ['peiyin', '主播'],
  ['source', '素材'],
] as const;

/**
 * The bar below a title is there for unselected tabs too, just without a color, so the titles keep
 * their place when the selection moves.
 */
const ResultTabs = observer(() => {
  const { resultActiveTab, setResultActiveTab } = HomeSearchController.shared();
  return (
    <View style={$styles.row}>
      {TABS.map(([tab, title]) => {
        const selected = tab === resultActiveTab;
        return (
          <TouchableOpacity
            key={tab}
            accessibilityRole="button"
            accessibilityState={{ selected }}
            style={styles.tab}
            onPress={() => setResultActiveTab(tab)}
          >
            <Text text={title} size="15" weight="600" style={selected && styles.selected} />
            <View style={[styles.bar, selected && { backgroundColor: colors.tint }]} />
          </TouchableOpacity>
        );
      })}
    </View>
  );
});

const ResultEmpty = () => (
  <View style={styles.empty}>
    <Image source={IMG_COMMON_EMPTY} style={styles.emptyPicture} />
    <Text text="暂无相关内容哦" size="14" style={styles.dim} />
  </View>
);

/**
 * Entry makes the compiler check that the card can draw what the answer contains.
 */
interface AnswerProps<Entry> {
  answer: HomeSearchResult<Entry> | undefined;
  Card: ComponentType<{ item: Entry }>;
  /** Several columns are shown on a white panel. */
  columns: number;
  icon: IconKey;
  heading: string;
}

/**
 * No answer and an answer without matches are different cases. The first renders nothing, as after
 * the keyword was edited, and the second shows the empty picture, with the recommendations still
 * below it if there are any.
 */
function Answer<Entry>({ answer, Card, columns, icon, heading }: AnswerProps<Entry>) {
  if (!answer) return null;
  // The server nests a list of the same name inside source_list, and both levels may be absent.
  const matches = answer.source_list?.source_list;
  // Draws matches and recommendations alike, so both have the same columns and panel. Rows are 12
  // apart on a panel and 8 apart in a single column.
  const cards = (entries: Entry[]) => (
    <View style={columns > 1 && styles.panel}>
      <Grid columns={columns} gap={{ x: 8, y: columns > 1 ? 12 : 8 }}>
        {entries.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: an answer is replaced as a whole
          <Card key={index} item={item} />
        ))}
      </Grid>
    </View>
  );
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
      {matches?.length ? cards(matches) : <ResultEmpty />}
      {!!answer.recommend_info?.length && (
        <>
          <View style={styles.heading}>
            <Icon icon={icon} size={18} />
            <Text text={heading} size="15" weight="600" />
          </View>
          {cards(answer.recommend_info)}
        </>
      )}
    </ScrollView>
  );
}

export const SearchResults = observer(() => {
  const { result, resultActiveTab, searching, failedTabs, didSearchButtonPress } =
    HomeSearchController.shared();
  // The keys match SearchTab, so the selected tab can be used as the index. Only the element
  // picked below is mounted.
  const answers = {
    tools: (
      <Answer
        answer={result.tools}
        Card={ToolCardItem}
        columns={2}
        icon="tool_2"
        heading="热门工具推荐"
      />
    ),
    peiyin: (
      <Answer
        answer={result.peiyin}
        Card={ResultTabsContentHotAnchorItem}
        columns={1}
        icon="microphone_4"
        heading="热门主播推荐"
      />
    ),
    source: (
      <Answer
        answer={result.source}
        Card={ResultTabsContentHotSourceItem}
        columns={3}
        icon="list_9"
        heading="热门素材推荐"
      />
    ),
  };
  // Only the selected tab's failure counts, so one failed tab doesn't hide the answers of the
  // others. Retrying runs the ordinary search, which works on the selected tab and resets its mark
  // before sending the request.
  const content = failedTabs[resultActiveTab] ? (
    <LoadFailed onRetry={() => quietly(didSearchButtonPress())} />
  ) : (
    answers[resultActiveTab]
  );
  // The key on the view gives each tab a subtree of its own, so a newly selected tab starts
  // scrolled to the top. Without it React would reuse the same ScrollView, because all tabs render
  // an Answer in that place.
  return (
    <>
      <ResultTabs />
      <View key={resultActiveTab} style={$styles.flex1}>
        {searching ? <Spinner /> : content}
      </View>
    </>
  );
});

const styles = StyleSheet.create({
  tab: { flex: 1, alignItems: 'center', gap: spacing.$4, paddingTop: spacing.$12 },
  selected: { color: colors.tint },
  bar: { width: 16, height: 4, borderRadius: 2 },
  page: { gap: spacing.$12, padding: spacing.page },
  panel: { padding: spacing.$10, borderRadius: radius.$12, backgroundColor: colors.white },
  heading: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6, marginTop: spacing.$8 },
  empty: { height: 170, alignItems: 'center', justifyContent: 'center', gap: spacing.$12 },
  emptyPicture: { width: 129, height: 79 },
  dim: { color: colors.textDim },
});
