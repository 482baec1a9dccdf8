/*
 * Builds the recommend page from the config that HomeRecommendController loads. Mounting starts
 * the fetch, rowsOf turns the config into a flat array of keyed elements, and the list renders
 * these as its rows. The skeleton is shown only while loading without a config, so a refresh keeps
 * the rows on screen. The favorites row gets no props from the config and reads its tools from the
 * controller.
 */
import { observer } from 'mobx-react-lite';
import { memo, useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  AppRefreshControl,
  BannerGrid,
  Grid,
  keyed,
  LoadFailed,
  PictureLink,
  RemoteImage,
  RowList,
} from '@/components';
import { radius, spacing } from '@/theme';
import { CaseSection } from '../cards/CaseSection';
import { HomeRecommendSkeleton } from '../cards/skeletons';
import { ToolCard } from '../cards/ToolCard';
import { TopCardSection } from '../cards/TopCardSection';
import { HomeRecommendController } from '../model/HomeRecommendController';
import type { HomeRecommendConfig, LinkedPicture, TopCardPanel } from '../model/types';
import { HomeRecommendFavoritesRow } from './FavoritesRow';

/**
 * Copies the panel instead of writing into the config. A title picture without a panel still gives
 * a panel, holding just that picture.
 */
const retitled = (panel: TopCardPanel | undefined, title_image: string | undefined) =>
  title_image ? { ...panel, title_image } : panel;

function HomeRecommendTopRow({ config }: { config: HomeRecommendConfig }) {
  // With 'caseCover' the left panel keeps its own title picture, while the right one takes its
  // replacement in both modes.
  const { top_card: cards, recommend_top_card_title_images: titles } = config;
  const isCover = config.recommend_left_carousel_visual === 'caseCover';
  const data = {
    ...cards,
    left_card: retitled(cards?.left_card, isCover ? undefined : titles?.left_card),
    right_top_card: retitled(cards?.right_top_card, titles?.right_top_card),
  };
  return <TopCardSection data={data} leftCarouselVisual={isCover ? 'caseCover' : 'default'} />;
}

const RecommendToolsGrid = ({ data }: { data: LinkedPicture[] }) => (
  <View style={styles.tiles}>
    <Grid columns={4}>
      {keyed(data, (tile) => tile.image).map(([key, { image, title, actions }]) => (
        <PictureLink key={key} actions={actions} title={title}>
          <RemoteImage uri={image} style={styles.tile} />
        </PictureLink>
      ))}
    </Grid>
  </View>
);

/**
 * The order of the array is the order on the page, and sections without data turn into falsy
 * entries that the filter drops. The favorites row has no condition, so a config gives at least
 * one row, and the list's empty view with its retry appears only without a config.
 */
function rowsOf(config: HomeRecommendConfig) {
  const { recommend_tools: tiles, banner_list: banners, hot_picks: hotPicks } = config;
  return [
    config.top_card && <HomeRecommendTopRow key="top" config={config} />,
    !!tiles?.length && <RecommendToolsGrid key="recommendTools" data={tiles} />,
    <HomeRecommendFavoritesRow key="favorites" />,
    !!banners?.length && <BannerGrid key="banner" data={banners} />,
    !!hotPicks?.length && <CaseSection key="case" data={hotPicks} />,
    ...keyed(config.tool_zone_list, (zone) => zone.zone_type).map(([key, zone]) => (
      <ToolCard key={`toolZone-${key}`} data={zone} />
    )),
  ].filter((row) => !!row);
}

/**
 * Skips rendering while the element is the same object, which holds as long as the rows come from
 * the same config.
 */
const HomeRecommendRowRenderer = memo(({ item }: { item: React.JSX.Element }) => (
  <View style={styles.row}>{item}</View>
));

export const HomeRecommendContent = observer(() => {
  const { config, loading, refreshing, fetchData, refresh } = HomeRecommendController.shared();
  // The void operator makes the effect return undefined. React would otherwise take the returned
  // promise for a cleanup function.
  useEffect(() => void fetchData(), []);
  // Rebuilding the rows on each render, such as when refreshing changes, would create new elements
  // and defeat the memo of the row renderer.
  const rows = useMemo(() => (config ? rowsOf(config) : []), [config]);
  if (loading && !config) return <HomeRecommendSkeleton />;
  return (
    <RowList
      items={rows}
      keyOf={(row) => String(row.key)}
      Row={HomeRecommendRowRenderer}
      // Renders the first screenful at once, and the other zones one per frame. They stay mounted,
      // so that scrolling renders none.
      initialNumToRender={4}
      maxToRenderPerBatch={1}
      windowSize={21}
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.list}
      refreshControl={<AppRefreshControl refreshing={refreshing} onRefresh={refresh} />}
      ListEmptyComponent={<LoadFailed onRetry={fetchData} />}
    />
  );
});

const styles = StyleSheet.create({
  list: { paddingTop: spacing.$14, paddingBottom: spacing.$4 },
  row: { paddingBottom: spacing.$16 },
  tiles: { marginHorizontal: spacing.page },
  tile: { width: '100%', aspectRatio: 18 / 17, borderRadius: radius.$10 },
});
