/*
 * Renders one search hit as a card, either for a tool or for a library material. The tool card
 * hands the item's `actions` to the link and draws its own content, while the material card only
 * maps fields to MaterialTile and opens the shared preview. Both are plain functions of `item` and
 * hold no state.
 */
import { StyleSheet, View } from 'react-native';
import { ActionLink, RemoteImage, shrinkToFit, TagImages, Text } from '@/components';
import { type MaterialItem, MaterialTile, openMaterialPreview } from '@/screens/material-library';
import { $styles, colors, radius, scale, spacing } from '@/theme';
import { logToolClick } from '../cards/ToolZoneItem';
import type { SearchTool } from './api';

/**
 * An item with an image shows that picture alone over the whole card, and its title remains only
 * as the accessibility label. Without an image the card gets a hairline frame, an icon, the title
 * and the description. The tag on top ignores touches, so a press on it still reaches the link.
 */
export const ToolCardItem = ({ item }: { item: SearchTool }) => (
  <ActionLink
    actions={item.actions}
    accessibilityLabel={item.title}
    style={[styles.card, !item.image && styles.framed]}
    onPress={() => logToolClick(item, 'home')}
  >
    {item.image ? (
      <RemoteImage uri={item.image} style={StyleSheet.absoluteFill} />
    ) : (
      <>
        <RemoteImage uri={item.icon} style={styles.icon} />
        <View style={[$styles.flex1, styles.texts]}>
          <Text {...shrinkToFit} text={item.title} size="14" weight="500" />
          <Text {...shrinkToFit} text={item.des} size="11" style={styles.description} />
        </View>
      </>
    )}
    <View pointerEvents="none" style={styles.tag}>
      <TagImages uris={[item.tag]} height={12} />
    </View>
  </ActionLink>
);

export const ResultTabsContentHotSourceItem = ({ item }: { item: MaterialItem }) => (
  <MaterialTile
    title={item.title}
    cover={item.image_url}
    isVideo={item.media_type === 'video'}
    duration={item.duration}
    onPress={() => openMaterialPreview(item)}
  />
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$8,
    height: 62 * scale,
    paddingHorizontal: spacing.$10,
    borderRadius: radius.$10,
    overflow: 'hidden',
  },
  framed: { borderWidth: StyleSheet.hairlineWidth, borderColor: colors.border },
  icon: { width: 34, height: 34 },
  texts: { gap: spacing.$2 },
  description: { color: colors.textDim },
  tag: { position: 'absolute', top: 3, right: 3 },
});
