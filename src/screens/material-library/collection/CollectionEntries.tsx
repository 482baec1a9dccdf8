/*
 * Lays out the items of a collection in a grid, with one component for each layout type. Text
 * entries fill a single column and can be copied, media entries open the preview, and VIP entries
 * open their package. The last two share MaterialTile and stand in three columns. The type applies
 * to the whole collection, not to single items.
 */
import { StyleSheet, View } from 'react-native';
import { Button, Grid, stripImageUriHashFragment, Text } from '@/components';
import { copy } from '@/services/clipboard';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { colors, radius, spacing } from '@/theme';
import { MaterialTile, openMaterialPreview } from '../MaterialTile';
import type { MaterialCollectionItem } from '../model/types';
import type { CollectionLayout } from './MaterialLibraryCollectionController';

interface EntryProps {
  data: MaterialCollectionItem;
}

function ContentItemText({ data }: EntryProps) {
  // Trimmed only for copying, while the card shows the text as it came. Text that consists of
  // blanks becomes empty and leads to the toast.
  const text = data.text?.trim();
  return (
    <View style={styles.card}>
      <Text text={data.text} size="14" style={styles.text} />
      <Button
        type="secondary"
        text="复制"
        textProps={{ size: '12', weight: '500' }}
        radius={radius.$8}
        hitSlop={8}
        style={styles.copy}
        onPress={() => (text ? copy(text) : showToast('暂无可复制内容'))}
      />
    </View>
  );
}

/**
 * An image is its own cover. Other media, and images without a source, use `cover_url`. The cover
 * gets the source URL with its fragment, the preview gets it without.
 */
function ContentItemMedia({ data }: EntryProps) {
  // The default gives the fragment stripping a string even for an item that has no source.
  const { source_url = '', media_type } = data;
  return (
    <MaterialTile
      title={data.title}
      cover={(media_type === 'image' && source_url) || data.cover_url}
      isVideo={media_type === 'video'}
      duration={data.duration}
      onPress={() =>
        openMaterialPreview({ ...data, source_url: stripImageUriHashFragment(source_url) })
      }
    />
  );
}

/**
 * The item's `source_id` is passed on as the `cid` of the package.
 */
const ContentItemVip = ({ data }: EntryProps) => (
  <MaterialTile
    title={data.title}
    cover={data.cover_url}
    onPress={() => navigate('MaterialLibraryVipPackage', { media_param: { cid: data.source_id } })}
  />
);

const entries = { text: ContentItemText, media: ContentItemMedia, vip: ContentItemVip };

export function CollectionEntries(props: {
  type: CollectionLayout;
  items: readonly MaterialCollectionItem[];
}) {
  // The capital letter is needed, because JSX takes a lower-case name for a built-in element.
  const Entry = entries[props.type];
  return (
    <Grid columns={props.type === 'text' ? 1 : 3} gap={{ x: 8, y: 12 }}>
      {props.items.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: pages only append
        <Entry key={index} data={item} />
      ))}
    </Grid>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: spacing.$8,
    padding: spacing.$12,
    borderRadius: radius.$12,
    backgroundColor: colors.fill,
  },
  text: { lineHeight: 22 },
  copy: { alignSelf: 'flex-end', height: 26, paddingHorizontal: spacing.$14 },
});
