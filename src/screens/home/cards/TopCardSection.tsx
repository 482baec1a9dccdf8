/*
 * Lays out the top of a Home page: a carousel panel on the left, and on the right a panel of paged
 * rows above a linked picture. TopCardSection decides whether the left column exists and computes
 * the column width and the scale factor s, which the cards use for their sizes. In the left card,
 * the carousel reports the item it settled on, and that index selects the caption and the
 * indicator's dot. Without data the section renders nothing.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import {
  ActionLink,
  chunk,
  FastImageBackground,
  keyed,
  PageIndicator,
  PictureLink,
  RemoteImage,
  SwipePages,
  Text,
  useContentScale,
} from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import type { LinkedPicture, TopCardConfig, TopCardItem, TopCardPanel } from '../model/types';
import { Carousel, SIDE_CARD_SCALE } from './Carousel';

type CarouselVisual = 'default' | 'caseCover';

const ROWS_PER_PAGE = 3;
/**
 * Together with ROWS_PER_PAGE this limits the right card to four pages.
 */
const MAX_ROWS = 12;

interface CardProps {
  data?: TopCardPanel;
  width: number;
  /** Scale factor for the design's sizes. */
  s: number;
}

const Panel = (props: {
  data?: TopCardPanel;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}) => (
  <FastImageBackground uri={props.data?.background_image} style={[styles.panel, props.style]}>
    {!!props.data?.title_image && (
      <RemoteImage uri={props.data.title_image} resizeMode="contain" style={styles.heading} />
    )}
    {props.children}
  </FastImageBackground>
);

/** Text that grows with the cards around it. */
const line = (fontSize: number, lineHeight: number, s: number) => ({
  fontSize: fontSize * s,
  lineHeight: lineHeight * s,
});

/**
 * The radius is half the scaled size, which makes the square a circle: size 16 at a scale of 1.5
 * gives 24 by 24 with a radius of 12.
 */
const circle = (size: number, s: number) => ({
  width: size * s,
  height: size * s,
  borderRadius: (size / 2) * s,
});

const Caption = ({ item, s, lines }: { item: TopCardItem; s: number; lines: number }) => (
  <>
    <View style={styles.byline}>
      {!!item.icon && <RemoteImage uri={item.icon} style={circle(16, s)} />}
      {!!item.icon_title && (
        <Text
          text={item.icon_title}
          numberOfLines={1}
          style={[line(10, 14, s), styles.dim, styles.bylineText]}
        />
      )}
    </View>
    <Text text={item.title} weight="600" numberOfLines={1} style={line(11, 14, s)} />
    <Text text={item.des} numberOfLines={lines} style={[line(9, 13, s), styles.description]} />
  </>
);

function LeftCard({ data, width, s, visual }: CardProps & { visual: CarouselVisual }) {
  // Set when a turn has finished, so the caption and the indicator keep the previous item while
  // the cards move.
  const [index, setIndex] = useState(0);
  const items = data?.item_list ?? [];
  const isCover = visual === 'caseCover';
  const cardWidth = width * (isCover ? 0.92 : 0.85);
  // For a panel 200 wide, a cover is 184 wide and 104 high, from 103.5 rounded. The default card
  // is 170 wide, and its height depends on the scale instead of the width.
  const size = { width: cardWidth, height: isCover ? Math.round((cardWidth * 9) / 16) : 175 * s };
  const picture = (at: number) => (
    <PictureLink actions={items[at]?.actions} title={items[at]?.title}>
      <RemoteImage
        uri={items[at]?.image}
        resizeMode={isCover ? 'cover' : 'contain'}
        style={[size, styles.picture]}
      />
    </PictureLink>
  );
  // The shift puts a neighbour's outer edge 4 points inside the panel. With a panel of 200 and a
  // card of 170, the neighbour is 119 wide and the shift is 40.5 - 4 = 36.5, so its edge lies 36.5
  // + 59.5 = 96 from the centre, where the panel ends at 100. The caption's minimum height holds
  // its space even when the index has no item, as after the list became shorter.
  return (
    <Panel data={data} style={{ width, paddingBottom: 8 * s }}>
      {items.length > 0 && (
        <View style={[styles.stage, isCover && styles.spread]}>
          <View style={{ height: size.height + 10 * s }}>
            <Carousel
              count={items.length}
              size={size}
              shift={(width - cardWidth * SIDE_CARD_SCALE) / 2 - 4}
              renderItem={picture}
              onSettle={setIndex}
            />
          </View>
          <View style={[styles.caption, { minHeight: 54 * s }]}>
            {items[index] && <Caption item={items[index]} s={s} lines={isCover ? 2 : 1} />}
          </View>
        </View>
      )}
      <PageIndicator count={items.length} index={index} scale={s} />
    </Panel>
  );
}

function RightCardRow({ row, s }: { row: TopCardItem; s: number }) {
  return (
    <ActionLink actions={row.actions} style={[styles.row, { gap: 6 * s, minHeight: 44 * s }]}>
      {!!row.icon && <RemoteImage uri={row.icon} style={[styles.rowIcon, circle(32, s)]} />}
      <View style={[$styles.flex1, { gap: s }]}>
        <Text text={row.title} weight="500" numberOfLines={1} style={line(12, 16, s)} />
        {!!row.des && (
          <Text
            text={row.des}
            weight="500"
            numberOfLines={1}
            style={[line(10, 14, s), styles.dim]}
          />
        )}
      </View>
    </ActionLink>
  );
}

/**
 * Rows get their keys first, then the list is cut and split: 14 rows become 12 on four pages, and
 * 7 rows become pages of 3, 3 and 1. The flex of 188 shares the column's height with the 102 of
 * the bottom card, so a column of 300 with a gap of 8 gives them about 189 and 103.
 */
const RightCard = ({ data, width, s }: CardProps) => (
  <Panel data={data} style={{ flex: 188, paddingBottom: 10 * s }}>
    <SwipePages width={width} indicatorScale={s} style={{ flex: 1, gap: 4 * s }}>
      {chunk(keyed(data?.item_list, (row) => row.title).slice(0, MAX_ROWS), ROWS_PER_PAGE).map(
        (page) => page.map(([key, row]) => <RightCardRow key={key} row={row} s={s} />),
      )}
    </SwipePages>
  </Panel>
);

const RightBottomCard = ({ data }: { data?: LinkedPicture }) => (
  <PictureLink actions={data?.actions} title={data?.title} style={styles.bottom}>
    <RemoteImage uri={data?.image} style={StyleSheet.absoluteFill} />
  </PictureLink>
);

interface Props {
  data?: TopCardConfig;
  leftCarouselVisual?: CarouselVisual;
}

export function TopCardSection({ data, leftCarouselVisual: visual = 'default' }: Props) {
  const { width: contentWidth, s } = useContentScale();
  // Must stay below the hook, because React needs the same hooks to run in each render.
  if (!data) return null;
  const gap = 8 * s;
  // The cover variant keeps its column even without items, whereas the default variant gives the
  // space to the right column. With a content width of 368 and a gap of 8, two columns get 180
  // each and a single one gets 368.
  const hasLeft = visual === 'caseCover' || !!data.left_card?.item_list?.length;
  const width = hasLeft ? (contentWidth - gap) / 2 : contentWidth;
  return (
    <View style={[styles.section, { gap, minHeight: 300 * s }]}>
      {hasLeft && <LeftCard data={data.left_card} width={width} s={s} visual={visual} />}
      <View style={{ width, gap }}>
        <RightCard data={data.right_top_card} width={width} s={s} />
        <RightBottomCard data={data.right_bottom_card} />
      </View>
    </View>
  );
}

/**
 * Hiding the overflow clips background and pictures to the rounded corners. The bottom card needs
 * this, because its picture fills it absolutely.
 */
const rounded = { borderRadius: radius.$12, overflow: 'hidden' } as const;

const styles = StyleSheet.create({
  section: { flexDirection: 'row', justifyContent: 'center' },
  panel: rounded,
  bottom: { ...rounded, flex: 102 },
  heading: { width: '100%', aspectRatio: 187 / 30, marginTop: spacing.$6 },
  stage: { flex: 1, justifyContent: 'center' },
  // A cover is flat and leaves much space.
  spread: { justifyContent: 'space-evenly' },
  picture: { borderRadius: radius.$10 },
  caption: { alignItems: 'center', gap: 3, padding: spacing.$4 },
  byline: { flexDirection: 'row', alignItems: 'center', gap: spacing.$4, maxWidth: '100%' },
  bylineText: { flexShrink: 1 },
  dim: { color: colors.textSecondary },
  description: { textAlign: 'center', color: colors.textSecondary },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: spacing.$10 },
  rowIcon: { borderWidth: 1, borderColor: colors.white },
});
