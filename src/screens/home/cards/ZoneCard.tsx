/*
 * Provides the white card that frames a zone, with its title, a tag image after the title and a
 * tip image in the top right corner, followed by the caller's children. The button that stands in
 * for an empty favourites list is here too.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps, TagImages, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import type { HomeToolZone } from '../model/types';
import { grown } from './ToolZoneItem';

/**
 * The hidden overflow also cuts the tip image, which touches the card's edge, to the rounded
 * corner.
 */
export const $zoneCard = {
  gap: spacing.$16,
  marginHorizontal: spacing.page,
  padding: spacing.$12,
  borderRadius: radius.$12,
  overflow: 'hidden',
  backgroundColor: colors.white,
} as const;

export const $zoneTitle = { fontSize: grown(16), lineHeight: grown(21) };

/** White card with the heading of a zone. */
export const ZoneCard = ({ zone, children }: { zone: HomeToolZone; children: ReactNode }) => (
  <View style={$zoneCard}>
    <View style={[styles.heading, !!zone.title_tip_image && styles.besideTip]}>
      <Text text={zone.title} weight="700" numberOfLines={1} style={styles.title} />
      <TagImages uris={[zone.title_tag_image]} height={grown(22)} />
    </View>
    <View style={styles.tip}>
      <TagImages uris={[zone.title_tip_image]} height={grown(29)} />
    </View>
    {children}
  </View>
);

/**
 * The caller's props are spread last, so pointerEvents can turn the button into a plain hint.
 */
export const NoFavoritesHint = (props: Pick<ButtonProps, 'onPress' | 'pointerEvents'>) => (
  <Button
    type="secondary"
    text="将你喜欢的工具添加到收藏"
    textProps={{ size: '14', weight: '500' }}
    iconProps={{ icon: 'plus_1', size: 16, color: colors.tint }}
    radius={radius.$12}
    style={styles.hint}
    {...props}
  />
);

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  besideTip: { marginRight: grown(96) },
  title: { ...$zoneTitle, flexShrink: 1 },
  tip: { position: 'absolute', top: 0, right: 0 },
  hint: { height: 57 },
});
