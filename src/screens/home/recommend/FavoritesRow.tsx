/*
 * Shows the favorite tools on the recommend page, as a card with a heading and pages of tiles that
 * are swiped sideways. The tools come from HomeRecommendController, and the row follows their
 * changes as an observer. The manage button and the hint for an empty list both open the full tool
 * list in editing mode, but only the button reports an analytics event first.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { AutoImage, chunk, SwipePages, Text } from '@/components';
import { AppConfig } from '@/services/AppConfig';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { navigate } from '@/services/navigation';
import { spacing } from '@/theme';
import { grown, ToolGrid, ToolZoneItem } from '../cards/ToolZoneItem';
import { $zoneCard, $zoneTitle, NoFavoritesHint } from '../cards/ZoneCard';
import { HomeRecommendController } from '../model/HomeRecommendController';
import type { HomeToolItem } from '../model/types';

/**
 * Pages are filled in order, so 10 tools give a page of 8 and one of 2.
 */
const TILES_PER_PAGE = 8;
/** Badges and long titles extend beyond the grid by this much, and a page clips its content. */
const OVERHANG = 4;

const hosted = (name: string) => ({ uri: `${AppConfig.ImageCdnUrl}/tamble/imgs/tool/${name}` });
const openEditor = () => navigate('HomeAllTools', { editFavorites: true });

function manage() {
  UmengHelper.onEvent(UmengEventId.EventClickHomeFavorite, { entry_from: 'home_recommend' });
  openEditor();
}

/**
 * Each page is wider than the content by the overhang on both sides. The negative margin in the
 * styles shifts the pages back, and their padding moves the tiles in again, so the tiles stay in
 * line with the heading while badges have room before the clipping edge.
 */
const HorizontalToolGrid = (props: { data: HomeToolItem[]; contentWidth: number }) => (
  <SwipePages width={props.contentWidth + 2 * OVERHANG} style={styles.pages}>
    {chunk(props.data, TILES_PER_PAGE).map((page) => (
      <View key={page[0]?.item_id} style={styles.page}>
        <ToolGrid>
          {page.map((tool) => (
            <ToolZoneItem key={tool.item_id} tool={tool} iconSize={40} actions={tool.actions} />
          ))}
        </ToolGrid>
      </View>
    ))}
  </SwipePages>
);

/**
 * The manage button needs at least one tool. The hint appears only once the favorites have been
 * edited and none are left.
 */
export const HomeRecommendFavoritesRow = observer(() => {
  const { displayedFavoriteToolItems: tools, hasEditedFavorites } =
    HomeRecommendController.shared();
  // What remains inside the card after its margin and padding on both sides. The hook renders the
  // row again when the window changes size.
  const width = useWindowDimensions().width - 2 * ($zoneCard.marginHorizontal + $zoneCard.padding);
  return (
    <View style={[$zoneCard, styles.card]}>
      <View style={styles.heading}>
        <AutoImage source={hosted('favorites_001.png')} maxHeight={grown(20)} />
        <Text text="我的收藏" weight="700" style={styles.title} />
        {tools.length > 0 && (
          <TouchableOpacity
            accessibilityRole="button"
            accessibilityLabel="管理"
            hitSlop={8}
            onPress={manage}
          >
            <AutoImage source={hosted('guanli_001.png')} maxHeight={grown(22)} />
          </TouchableOpacity>
        )}
      </View>
      {hasEditedFavorites && !tools.length && <NoFavoritesHint onPress={openEditor} />}
      <HorizontalToolGrid data={tools} contentWidth={width} />
    </View>
  );
});

const styles = StyleSheet.create({
  card: { gap: spacing.$12 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6, height: grown(22) },
  title: { ...$zoneTitle, flex: 1 },
  pages: { gap: spacing.$12, marginHorizontal: -OVERHANG },
  page: { paddingTop: OVERHANG, paddingHorizontal: OVERHANG, overflow: 'hidden' },
});
