/*
 * Draws a material as a cover with optional play icon, duration and title, and opens the preview
 * of a material. The tile doesn't depend on the material model: callers pass plain fields and
 * decide through `onPress` or `actions` what a press does. The preview function is separate, so
 * callers can use it as the press handler.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ActionLink, type ActionLinkProps, Icon, RemoteImage, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { navigate } from '@/services/navigation';
import { colors, radius, spacing } from '@/theme';
import type { MaterialItem } from './model/types';

export function openMaterialPreview(item: MaterialItem): void {
  const { title, source_url: uri, media_type: type, duration } = item;
  // With `||` an empty cover URL falls back to the image too, which `??` wouldn't do.
  const poster = item.cover_url || item.image_url;
  // Without a URL or a media type the press has no effect.
  if (uri && type) navigate('MaterialLibraryPreview', { title, uri, poster, type, duration });
}

interface Props extends Pick<ActionLinkProps, 'actions' | 'onPress' | 'style'> {
  title?: string;
  titleSize?: '13' | '14';
  cover?: string;
  /** Square by default. */
  coverStyle?: StyleProp<ViewStyle>;
  isVideo?: boolean;
  /** In seconds. Shown on videos. */
  duration?: number;
}

/**
 * A video whose duration is 0 or missing shows only the play icon. The `!!` matters there and for
 * the title: a bare 0 or empty string would become a child outside a Text, which React Native
 * rejects.
 */
export function MaterialTile(props: Props) {
  // `link` keeps what the tile doesn't use itself, such as `actions` and `onPress`, for the
  // ActionLink.
  const { title, titleSize = '13', cover, coverStyle, isVideo, duration, ...link } = props;
  return (
    <ActionLink accessibilityLabel={title} {...link}>
      <View style={[styles.cover, coverStyle]}>
        <RemoteImage uri={cover} style={StyleSheet.absoluteFill} />
        {isVideo && (
          <Icon icon="play_3" size={16} color={colors.white} containerStyle={styles.play} />
        )}
        {isVideo && !!duration && (
          <Text text={formatDuration(duration)} size="10" weight="500" style={styles.duration} />
        )}
      </View>
      {!!title && (
        <Text text={title} size={titleSize} weight="500" numberOfLines={1} style={styles.title} />
      )}
    </ActionLink>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  cover: {
    ...centred,
    aspectRatio: 1,
    borderRadius: radius.$10,
    overflow: 'hidden',
    backgroundColor: colors.border,
  },
  play: { ...centred, width: 32, height: 32, borderRadius: 16, backgroundColor: colors.scrim },
  duration: {
    position: 'absolute',
    right: spacing.$4,
    bottom: spacing.$4,
    paddingHorizontal: spacing.$4,
    borderRadius: radius.$6,
    color: colors.white,
    backgroundColor: colors.scrim,
  },
  title: { marginTop: spacing.$8 },
});
