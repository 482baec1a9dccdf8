/*
 * Draws the top area of a tab, with banners in rows of two above a card of icons that is swiped
 * page by page. Both lists are paired with keys before they are cut up, so a row or page can take
 * the key of its first entry. Sizes follow the content scale.
 */
import { StyleSheet, View } from 'react-native';
import {
  ActionLink,
  chunk,
  Grid,
  keyed,
  PictureLink,
  RemoteImage,
  SwipePages,
  shrinkToFit,
  Text,
  useContentScale,
} from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import type { MaterialLink, MaterialTabConfig } from '../model/types';

/**
 * Keys are built from the picture, since a link has no id.
 */
const pictureOf = (link: MaterialLink) => link.image_url;

function TopContentBanner({ banners }: { banners: MaterialLink[] }) {
  const { s } = useContentScale();
  // Three banners make a row of two and a row of one.
  return (
    <View style={{ gap: 8 * s }}>
      {chunk(keyed(banners, pictureOf), 2).map((row) => (
        <View key={row[0]?.[0]} style={[$styles.row, { gap: 8 * s }]}>
          {row.map(([key, { image_url, title, dp_actions }]) => (
            <PictureLink
              key={key}
              actions={dp_actions}
              title={title}
              activeOpacity={0.5}
              style={$styles.flex1}
            >
              <RemoteImage uri={image_url} style={{ height: 65 * s, borderRadius: radius.$10 }} />
            </PictureLink>
          ))}
        </View>
      ))}
    </View>
  );
}

function TopContentIcons({ icons }: { icons: MaterialLink[] }) {
  const { width, s } = useContentScale();
  const card = { gap: 12 * s, paddingVertical: 12 * s, borderRadius: 12 * s };
  const picture = { width: 40 * s, height: 40 * s, borderRadius: 10 * s };
  const label = { fontSize: 13 * s, lineHeight: 17 * s, paddingHorizontal: 3 * s };
  // Picture, gap and one line of text add up to 40 + 4 + 17 = 61, so the minimum of 62 keeps cells
  // equally high even where a title is missing.
  const cell = { alignItems: 'center', gap: 4 * s, minHeight: 62 * s } as const;
  // Ten icons in five columns make two rows a page, so 12 icons give a page of ten and a page of
  // two.
  return (
    <SwipePages width={width - 8 * s} indicatorScale={s} style={[styles.card, card]}>
      {chunk(keyed(icons, pictureOf), 10).map((page) => (
        <Grid key={page[0]?.[0]} columns={5} gap={{ x: 0, y: 15 * s }}>
          {page.map(([key, { image_url, title, dp_actions }]) => (
            <ActionLink key={key} actions={dp_actions} style={cell}>
              <RemoteImage uri={image_url} style={picture} />
              <Text {...shrinkToFit} text={title} style={label} />
            </ActionLink>
          ))}
        </Grid>
      ))}
    </SwipePages>
  );
}

export function TopContent({ data }: { data: MaterialTabConfig['top_info'] }) {
  // An absent top area is treated like one with two empty lists.
  const { banner_item_list: banners = [], icon_item_list: icons = [] } = data ?? {};
  // Returning null also leaves out the area's margins and gap.
  if (!banners.length && !icons.length) return null;
  return (
    <View style={styles.area}>
      {banners.length > 0 && <TopContentBanner banners={banners} />}
      <TopContentIcons icons={icons} />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { gap: spacing.$12, marginHorizontal: spacing.page },
  card: { alignItems: 'center', backgroundColor: colors.white },
});
