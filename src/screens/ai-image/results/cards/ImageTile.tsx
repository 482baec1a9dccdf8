import {
  Image,
  type ImageProps,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Radio, Text } from '@/components';
import { navigate } from '@/services/navigation';
import { colors, radius, spacing } from '@/theme';

/** Height of a cover that is cropped to fill its box. */
export const coverHeight = (width: number): number => Math.round((width * 67) / 55);

const openAiImagePreview = (
  urls: string[],
  activeIndex: number,
  previewSceneName: string,
  isAIGenerated: boolean,
) =>
  navigate('SourcePreview', {
    activeIndex,
    sourceList: urls.map((uri, index) => ({
      uri,
      title: `${previewSceneName} ${index + 1}/${urls.length}`,
      mediaType: 'image',
      poster: uri,
      isAIGenerated,
    })),
  });

export interface ImageTileProps extends Pick<ImageProps, 'resizeMode' | 'onLoad'> {
  /** All pictures of the preview. */
  urls: string[];
  index: number;
  /** Title of the pictures in the preview. */
  previewSceneName: string;
  /** Whether these are the user's own pictures instead of results. */
  isOriginal?: boolean;
  isNumbered?: boolean;
  hasAiBadge?: boolean;
  isPicked?: boolean;
  /** Without it, there is no check mark. */
  onToggle?(index: number): void;
  style: StyleProp<ViewStyle>;
}

/** A picture of a result. A tap opens the full-screen preview. */
export function ImageTile({ urls, index, previewSceneName, onToggle, ...props }: ImageTileProps) {
  const name = `${previewSceneName} ${index + 1}`;
  return (
    <View style={[styles.tile, props.style]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={name}
        style={styles.fill}
        onPress={() => openAiImagePreview(urls, index, previewSceneName, !props.isOriginal)}
      >
        <Image
          source={{ uri: urls[index] }}
          resizeMode={props.resizeMode}
          style={styles.fill}
          onLoad={props.onLoad}
        />
        {props.isNumbered && (
          <Text text={index + 1} size="11" weight="600" style={[styles.badge, styles.number]} />
        )}
        {props.hasAiBadge && (
          <Text text="AI生成" size="10" style={[styles.badge, styles.generated]} />
        )}
      </Pressable>
      {onToggle && (
        <View style={styles.check}>
          <Radio
            accessibilityLabel={name}
            size={20}
            checked={props.isPicked}
            onChange={() => onToggle(index)}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Separates a product on a white background from the card.
  tile: {
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
    overflow: 'hidden',
  },
  fill: StyleSheet.absoluteFill,
  badge: {
    position: 'absolute',
    paddingVertical: spacing.$2,
    paddingHorizontal: spacing.$4,
    borderRadius: radius.$4,
    color: colors.white,
    backgroundColor: colors.scrim,
  },
  number: { top: spacing.$6, left: spacing.$6, minWidth: 18, textAlign: 'center' },
  generated: { right: spacing.$6, bottom: spacing.$6 },
  // An empty ring would be invisible on a busy picture.
  check: {
    position: 'absolute',
    top: spacing.$6,
    right: spacing.$6,
    borderRadius: radius.$10,
    backgroundColor: colors.white,
  },
});
