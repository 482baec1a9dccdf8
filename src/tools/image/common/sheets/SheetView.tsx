import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colors } from '@/theme';
import type { Rect } from '@/tools/common/layouts/layouts';
import type { Picture } from '../ImageListTool';
import type { Sheet } from './sheet';

/** Style that positions a view at a rectangle of a sheet, for a sheet rendered at `scale`. */
export const placed = ({ x, y, width, height }: Rect, scale: number) =>
  ({
    position: 'absolute',
    left: x * scale,
    top: y * scale,
    width: width * scale,
    height: height * scale,
  }) as const;

interface Props {
  sheet: Sheet;
  pictures: readonly Picture[];
  /** Points per pixel of the sheet. */
  scale: number;
  /** Rendered at the `badge` rectangle of each layer. */
  badge?: ReactNode;
  /** Rendered above the sheet. */
  children?: ReactNode;
}

/** Preview of an exported sheet. */
export const SheetView = ({ sheet, pictures, scale, badge, children }: Props) => (
  <View
    testID="sheet"
    style={[styles.paper, { width: sheet.width * scale, height: sheet.height * scale }]}
  >
    {sheet.layers.map((layer) => {
      const { source, target } = layer;
      const { id, uri, size } = pictures[layer.picture]!;
      const zoom = (scale * target.width) / source.width;
      return (
        <View key={id} style={[styles.paper, placed(target, scale)]}>
          <Image
            source={{ uri }}
            resizeMode="stretch"
            style={placed({ x: -source.x, y: -source.y, ...size }, zoom)}
          />
          {layer.badge && <View style={placed(layer.badge, scale)}>{badge}</View>}
        </View>
      );
    })}
    {children}
  </View>
);

const styles = StyleSheet.create({ paper: { overflow: 'hidden', backgroundColor: colors.white } });
