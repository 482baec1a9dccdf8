import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  ActionLink,
  type ActionLinkProps,
  Grid,
  RemoteImage,
  shrinkToFit,
  TagImages,
  Text,
} from '@/components';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { scale, spacing } from '@/theme';
import type { HomeToolItem } from '../model/types';

export const logToolClick = ({ item_id, title }: HomeToolItem, source_zone?: string): void =>
  UmengHelper.onEvent(UmengEventId.EventClickHomeTool, { tool_id: item_id, title, source_zone });

/** On a tablet, tools grow like the pictures beside them; on a narrow phone, they stay readable. */
export const grown = (size: number): number => size * Math.max(1, scale);

interface Props extends ActionLinkProps {
  tool: HomeToolItem;
  iconSize?: number;
  /** Replaces the tool's badge at the corner of the icon. */
  mark?: ReactNode;
}

export const ToolZoneItem = ({ tool, iconSize = 34, mark, ...link }: Props) => (
  <ActionLink activeOpacity={0.7} style={styles.tile} {...link}>
    <View>
      <RemoteImage
        uri={tool.icon}
        resizeMode="contain"
        style={{ width: grown(iconSize), height: grown(iconSize) }}
      />
      {(!!mark || !!tool.tag) && (
        <View pointerEvents="none" style={styles.corner}>
          {mark ?? <TagImages uris={[tool.tag]} height={grown(12)} />}
        </View>
      )}
    </View>
    <Text {...shrinkToFit} text={tool.title} weight="500" style={styles.title} />
  </ActionLink>
);

export const ToolGrid = ({ children }: { children: ReactNode }) => (
  <Grid columns={4} gap={{ x: 8, y: 16 }}>
    {children}
  </Grid>
);

const styles = StyleSheet.create({
  // Extends into the grid's gaps, because a title of six characters is slightly wider than its
  // column.
  tile: { alignItems: 'center', gap: spacing.$6, marginHorizontal: -3 },
  corner: { position: 'absolute', top: -4, right: -8 },
  title: { fontSize: grown(13), lineHeight: grown(17), textAlign: 'center' },
});
