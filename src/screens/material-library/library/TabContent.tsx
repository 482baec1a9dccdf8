/*
 * Lays out the content of one tab, with the top area first and then a heading and a sideways
 * scrolling list for each section. The data comes in as a prop and no state is kept here. Taps
 * leave through deep link actions or the preview.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { chunk, keyed, SectionHeading } from '@/components';
import { DeepLinkControllerStatic } from '@/services/deepLinks';
import { radius, scale, spacing } from '@/theme';
import { MaterialTile, openMaterialPreview } from '../MaterialTile';
import type { MaterialItem, MaterialSection, MaterialTabConfig } from '../model/types';
import { TopContent } from './TopContent';

/**
 * A tile with actions runs them, and one without opens the preview. Big tiles are 166 wide and
 * others 105, times the scale.
 */
const Item = ({ data }: { data: MaterialItem }) => (
  <MaterialTile
    title={data.title}
    titleSize={data.is_big ? '14' : '13'}
    cover={data.cover_url || data.image_url}
    coverStyle={data.is_big && styles.bigCover}
    isVideo={data.media_type === 'video'}
    style={{ width: (data.is_big ? 166 : 105) * scale }}
    actions={data.dp_actions}
    onPress={data.dp_actions?.length ? undefined : () => openMaterialPreview(data)}
  />
);

function Section({ data }: { data: MaterialSection }) {
  // With no actions, or an empty list, the heading gets no handler for "more".
  const more = data.more_btn_dp_actions;
  // Items fill columns of two from top to bottom, so five items make three columns, the last with
  // one tile. A column takes the key of its first item.
  return (
    <View style={styles.column}>
      <SectionHeading
        title={data.title}
        tags={data.tag_list}
        tagHeight={24}
        moreText="更多"
        onMorePress={more?.length ? () => DeepLinkControllerStatic.doActions(more) : undefined}
      />
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.row}
      >
        {chunk(
          keyed(data.item_list, (item) => item.title),
          2,
        ).map((column) => (
          <View key={column[0]?.[0]} style={styles.column}>
            {column.map(([key, item]) => (
              <Item key={key} data={item} />
            ))}
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const RecommendContent = ({ sections }: { sections?: MaterialSection[] }) =>
  keyed(sections, (section) => section.title).map(([key, section]) => (
    <Section key={key} data={section} />
  ));

/** Top area and sections of a tab. */
export const TabContent = ({ data }: { data: MaterialTabConfig }) => (
  <View style={styles.content}>
    <TopContent data={data.top_info} />
    <RecommendContent sections={data.recommend_list} />
  </View>
);

/**
 * The ratio lets a big cover keep its shape at any scale: 166 wide is 153 high.
 */
const styles = StyleSheet.create({
  content: { gap: 28, paddingTop: spacing.$16, paddingBottom: spacing.$24 },
  column: { gap: spacing.$14 },
  row: { gap: spacing.$8, paddingHorizontal: spacing.page },
  bigCover: { aspectRatio: 166 / 153, borderRadius: radius.$12 },
});
