/*
 * Draws the rows of the hot lists, with one component per kind of entry. They share the parts for
 * the rank, the name and the heat, and receive a zero-based index from the list. A tapped tool or
 * material runs the actions that came with it, while a voice is passed to dubWithVoice.
 */
import { StyleSheet, View } from 'react-native';
import { ActionLink, Icon, RemoteImage, TagImages, Text } from '@/components';
import { type AnchorListItem, dubWithVoice } from '@/screens/dubbing';
import { $styles, colors, radius, spacing } from '@/theme';
import type { HomeToolItem } from '../model/types';
import type { HotMaterial, Ranked } from './api';
import { VoiceTags } from './voiceResult';

/**
 * The length is the limit for the top places wherever a row treats them differently, so another
 * medal would widen that range everywhere.
 */
const MEDALS = ['rank_1', 'rank_2', 'rank_3'] as const;

export interface HotRowProps<Entry> {
  item: Ranked<Entry>;
  /** Zero-based. */
  index: number;
}

/**
 * Index 2 gets the third medal, while index 3 finds none and shows the number 4. The number is 22
 * wide with a margin of 2 on each side, which adds up to the 26 of a medal, so the names below
 * each other line up.
 */
function Place({ index }: { index: number }) {
  const medal = MEDALS[index];
  if (medal) return <Icon icon={medal} size={26} />;
  return <Text text={index + 1} size="12" weight="700" style={styles.number} />;
}

/**
 * Reads nothing but the count that Ranked adds, so it accepts entries of unknown type. Below the
 * top places the icon turns grey. The automatic left margin pushes the whole part to the right
 * edge of the row.
 */
const Heat = ({ item, index }: HotRowProps<unknown>) => (
  <View style={styles.heat}>
    <Icon icon="hot_1" size={14} color={index < MEDALS.length ? undefined : '#8686864A'} />
    <Text text={item.hot_count_str} size="12" style={styles.dim} />
  </View>
);

/**
 * May shrink and is cut to one line, so a long name leaves room for the tags and the heat.
 */
const Name = ({ text }: { text?: string }) => (
  <Text text={text} size="14" weight="500" numberOfLines={1} style={styles.name} />
);

export const TabsContentHotToolsItem = ({ item, index }: HotRowProps<HomeToolItem>) => (
  <ActionLink actions={item.actions} style={styles.row}>
    <Place index={index} />
    <RemoteImage uri={item.icon} style={styles.icon} />
    <Name text={item.title} />
    <TagImages uris={[item.tag]} height={12} />
    <Heat item={item} index={index} />
  </ActionLink>
);

/**
 * An entry without voice data gives no row. The index comes from the list, so the entries after it
 * keep their rank.
 */
export const TabsContentHotAnchorItem = ({ item, index }: HotRowProps<AnchorListItem>) =>
  item.voice_info && (
    <ActionLink style={styles.row} onPress={() => dubWithVoice(item.voice_info)}>
      <Place index={index} />
      <RemoteImage uri={item.voice_info.voice_avatar} style={styles.avatar} />
      <Name text={item.voice_info.voice_name} />
      <VoiceTags voice={item.voice_info} height={18} />
      <Heat item={item} index={index} />
    </ActionLink>
  );

/**
 * Only the top places show a rank here, as a medal over the corner of the picture. The dividing
 * line belongs to the upper edge of a row, so the first one goes without.
 */
export const TabsContentHotSourceItem = ({ item, index }: HotRowProps<HotMaterial>) => (
  <ActionLink actions={item.dp_actions} style={[styles.material, index > 0 && styles.divided]}>
    <View>
      <RemoteImage uri={item.source_url} style={styles.thumbnail} />
      <View style={styles.medal}>{index < MEDALS.length && <Place index={index} />}</View>
    </View>
    <View style={[$styles.flex1, styles.texts]}>
      <Text text={item.title} size="15" weight="500" numberOfLines={2} />
      <View style={styles.author}>
        <RemoteImage uri={item.user_head} style={styles.head} />
        <Text text={item.user_name} size="12" numberOfLines={1} style={[styles.name, styles.dim]} />
        <Heat item={item} index={index} />
      </View>
    </View>
  </ActionLink>
);

/**
 * Without as const, 'row' and 'center' would widen to string, and the styles that spread this
 * object would no longer match the types of StyleSheet.create.
 */
const line = { flexDirection: 'row', alignItems: 'center' } as const;

const styles = StyleSheet.create({
  row: { ...line, gap: spacing.$8, height: 48 },
  number: {
    flexShrink: 0,
    width: 22,
    lineHeight: 22,
    margin: 2,
    borderRadius: radius.$6,
    textAlign: 'center',
    color: colors.white,
    backgroundColor: '#BEC5CD',
  },
  heat: { ...line, gap: spacing.$2, marginLeft: 'auto' },
  dim: { color: colors.textDim },
  name: { flexShrink: 1 },
  icon: { width: 28, height: 28 },
  avatar: { width: 32, height: 32, borderRadius: 16 },
  material: { flexDirection: 'row', gap: spacing.$12, paddingVertical: spacing.$10 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.border },
  thumbnail: { width: 99, height: 94.2, borderRadius: radius.$10 },
  medal: { position: 'absolute', top: 2, left: 2 },
  texts: { justifyContent: 'space-between', paddingVertical: spacing.$4 },
  author: { ...line, gap: spacing.$4 },
  head: { width: 16, height: 16, borderRadius: 8 },
});
