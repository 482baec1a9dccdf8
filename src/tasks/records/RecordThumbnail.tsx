import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Icon, Text } from '@/components';
import { VideoView } from '@/platform/views';
import { colors, radius, spacing } from '@/theme';

const icons = { video: 'video_play', image: 'image_1', link: 'link_6' } as const;

interface Props {
  /** "link" shows a picture as well. */
  medium: keyof typeof icons;
  uri?: string;
  isWide?: boolean;
  /** Text in the lower left corner. */
  badge?: string;
}

/** Shows a task's picture, or its video's first frame, and an icon until that has loaded. */
export function RecordThumbnail({ medium, uri, isWide, badge }: Props) {
  // Hide the icon once the picture has loaded, or it would show through transparent parts.
  const [loadedUri, setLoadedUri] = useState<string>();
  return (
    <View style={[styles.frame, isWide && styles.wide]}>
      {(!uri || uri !== loadedUri) && (
        <Icon icon={icons[medium]} size={28} color={colors.palette.neutral500} />
      )}
      {!!uri &&
        (medium === 'video' ? (
          <VideoView source={{ uri }} paused muted resizeMode="cover" style={styles.picture} />
        ) : (
          <Image
            source={{ uri }}
            resizeMethod="resize"
            style={styles.picture}
            onLoad={() => setLoadedUri(uri)}
          />
        ))}
      {!!badge && <Text text={badge} size="10" style={styles.badge} />}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    width: 80,
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  wide: { width: 132, height: 76 },
  picture: StyleSheet.absoluteFill,
  badge: {
    position: 'absolute',
    left: spacing.$4,
    bottom: spacing.$4,
    paddingHorizontal: spacing.$4,
    borderRadius: radius.$4,
    color: colors.white,
    backgroundColor: colors.scrim,
  },
});
