/*
 * Lays out one to four banners in rows and opens a banner's deep links when it is pressed. The
 * number of banners selects a row pattern, and each row's indexes lead back into `data`. Widths
 * come from the window, and heights from the size in each image's URL, so the layout doesn't wait
 * for the images. A press goes to `onItemPress`, which runs the banner's own actions unless the
 * caller passes another handler.
 */
import {
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import {
  type DeepLinkAction,
  DeepLinkControllerStatic,
  titleOfActions,
} from '@/services/deepLinks';
import { radius, spacing } from '@/theme';
import { FastImageWithSkeletonOverlay } from './FastImageWithSkeletonOverlay';
import { getImageRatioFromUri } from './imageSizes';

export interface BannerGridItem {
  image: string;
  actions?: DeepLinkAction[];
}

export interface BannerGridProps {
  /** At most four are shown. */
  data: readonly BannerGridItem[];
  style?: StyleProp<ViewStyle>;
  /** Adds the page margin on both sides. */
  withPadding?: boolean;
  gap?: number;
  /** Width / height of images whose URL does not contain their size. */
  defaultAspectRatio?: number;
  /** Replaces the banner's own actions. */
  onItemPress?(item: BannerGridItem, index: number): void;
}

/** The banners of each row, by the number of banners. */
const ROWS = [
  [],
  [[0]],
  [[0, 1]],
  [[0], [1, 2]],
  [
    [0, 1],
    [2, 3],
  ],
];

const runActions = ({ actions }: BannerGridItem) => {
  if (actions?.length) DeepLinkControllerStatic.doActions(actions);
};

export function BannerGrid({
  data,
  style,
  withPadding = true,
  gap = 8,
  defaultAspectRatio = 2,
  onItemPress = runActions,
}: BannerGridProps) {
  const margin = withPadding ? spacing.page : 0;
  // Derived from the window and not from the parent, so a margin or width in `style` doesn't
  // change the size of the banners.
  const available = useWindowDimensions().width - 2 * margin;
  // Must stay below useWindowDimensions, because React requires the same hooks on every render,
  // even when `data` goes from empty to filled.
  if (!data.length) return null;

  function banner(index: number, width: number) {
    const item = data[index]!;
    // Two banners that share 343 points with a gap of 8 are each (343 - 8) / 2 = 167.5 wide, and
    // at a ratio of 2 they are 83.75 high. Each banner uses its own ratio, so neighbours in a row
    // can differ in height.
    const height = width / (getImageRatioFromUri(item.image) ?? defaultAspectRatio);
    return (
      <TouchableOpacity
        key={index}
        accessibilityRole="button"
        accessibilityLabel={titleOfActions(item.actions)}
        activeOpacity={0.8}
        onPress={() => onItemPress(item, index)}
      >
        <FastImageWithSkeletonOverlay
          source={{ uri: item.image }}
          resizeMode="cover"
          style={{ width, height, borderRadius: radius.$12 }}
        />
      </TouchableOpacity>
    );
  }

  return (
    <View style={[{ gap, marginHorizontal: margin }, style]}>
      {ROWS[Math.min(data.length, 4)]!.map((row) => (
        <View key={row[0]} style={[styles.row, { gap }]}>
          {row.map((index) => banner(index, row.length > 1 ? (available - gap) / 2 : available))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
