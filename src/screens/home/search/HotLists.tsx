/*
 * Shows the hot tools, voices and materials from the search config as ranked lists, one at a time
 * behind three picture tabs. The activeTab of HomeSearchController decides both which tab is lit
 * and which list appears. HotList is the common frame with heading, rows and a button for more,
 * and its caller supplies the row component and the destination.
 */
import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { AutoImage, Button, ImageButton } from '@/components';
import { Gradient } from '@/platform/views';
import { navigate, switchToTab } from '@/services/navigation';
import { colors, radius, scale, spacing } from '@/theme';
import {
  IMG_HONE_SEARCH_TAB_1_OFF,
  IMG_HONE_SEARCH_TAB_1_ON,
  IMG_HONE_SEARCH_TAB_2_OFF,
  IMG_HONE_SEARCH_TAB_2_ON,
  IMG_HONE_SEARCH_TAB_3_OFF,
  IMG_HONE_SEARCH_TAB_3_ON,
} from '@/theme/pictures';
import { HOME_TABS, HomeController } from '../model/HomeController';
import type { HomeSearchHotBlock } from './api';
import { HomeSearchController } from './HomeSearchController';
import {
  type HotRowProps,
  TabsContentHotAnchorItem,
  TabsContentHotSourceItem,
  TabsContentHotToolsItem,
} from './hotRows';

/**
 * Each entry holds the key, the accessibility label and the pictures for the selected and
 * unselected state. Thanks to as const the keys stay literal types, so they fit setActiveTab and
 * the keys of the lists below.
 */
const TABS = [
  ['tools', '热门工具', IMG_HONE_SEARCH_TAB_1_ON, IMG_HONE_SEARCH_TAB_1_OFF],
  ['peiyin', '热门主播', IMG_HONE_SEARCH_TAB_2_ON, IMG_HONE_SEARCH_TAB_2_OFF],
  ['source', '热门素材', IMG_HONE_SEARCH_TAB_3_ON, IMG_HONE_SEARCH_TAB_3_OFF],
] as const;

/**
 * Ends in the white of the card, so the lower edge of the gradient doesn't show.
 */
const TINT = ['#FFF1E8', colors.white];

/**
 * Entry ties the rows to the block: a block of voices can't be combined with a row made for tools.
 */
interface HotListProps<Entry> {
  block: HomeSearchHotBlock<Entry> | undefined;
  Row: ComponentType<HotRowProps<Entry>>;
  moreText: string;
  onMore(): void;
}

/**
 * Heading and button both call onMore. A block without a picture leaves the heading without
 * content, so the button is then the visible way to the full list. Rows get their position as the
 * rank, so the order of the server's list is what the user sees.
 */
function HotList<Entry>({ block, Row, moreText, onMore }: HotListProps<Entry>) {
  if (!block) return null;
  return (
    <View style={styles.card}>
      <Gradient colors={TINT} style={styles.tint} />
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={moreText}
        style={styles.heading}
        onPress={onMore}
      >
        {!!block.image && <AutoImage source={{ uri: block.image }} maxWidth={343 * scale} />}
      </TouchableOpacity>
      {block.source_list?.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a row is its rank
        <Row key={index} item={item} index={index} />
      ))}
      <Button
        type="info"
        text={moreText}
        textProps={{ size: '13', weight: '500' }}
        rightIconProps={{ icon: 'arrow_black', size: 14, color: colors.textSecondary }}
        radius={radius.$10}
        style={styles.more}
        onPress={onMore}
      />
    </View>
  );
}

/**
 * Materials are a tab within Home, so the tab is selected before switching there. Looking up its
 * index by name keeps this working when the tabs are reordered.
 */
function showMaterials() {
  HomeController.shared().setTabIndex(HOME_TABS.indexOf('source'));
  switchToTab('Home');
}

export const HotLists = observer(() => {
  const { config, activeTab, setActiveTab } = HomeSearchController.shared();
  // Without a config all three blocks are undefined, and the tabs stand there with no list below.
  const { hot_tools: hotTools, hot_zhubo: hotAnchor, hot_source: hotSource } = config ?? {};
  // Creating an element doesn't render it, so the two unselected lists cost next to nothing. On a
  // change of tab React keeps the frame, since the component at that place is the same, and mounts
  // new rows, since their component differs.
  const lists = {
    tools: (
      <HotList
        block={hotTools}
        Row={TabsContentHotToolsItem}
        moreText="查看全部工具"
        onMore={() => navigate('HomeAllTools')}
      />
    ),
    peiyin: (
      <HotList
        block={hotAnchor}
        Row={TabsContentHotAnchorItem}
        moreText="查看全部主播"
        onMore={() => navigate('DubbingAnchor', {})}
      />
    ),
    source: (
      <HotList
        block={hotSource}
        Row={TabsContentHotSourceItem}
        moreText="查看更多素材"
        onMore={showMaterials}
      />
    ),
  };
  return (
    <View style={styles.column}>
      <View style={styles.tabs}>
        {TABS.map(([tab, label, on, off]) => (
          <ImageButton
            key={tab}
            source={tab === activeTab ? on : off}
            width={85}
            height={28}
            hitSlop={10}
            accessibilityLabel={label}
            onPress={() => setActiveTab(tab)}
          />
        ))}
      </View>
      {lists[activeTab]}
    </View>
  );
});

const styles = StyleSheet.create({
  column: { gap: spacing.$12 },
  tabs: { flexDirection: 'row', justifyContent: 'space-around' },
  card: {
    padding: spacing.$12,
    paddingTop: spacing.$6,
    borderRadius: radius.$12,
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  tint: { position: 'absolute', top: 0, left: 0, right: 0, height: 120 },
  heading: { alignItems: 'center' },
  more: { height: 40, marginTop: spacing.$8 },
});
