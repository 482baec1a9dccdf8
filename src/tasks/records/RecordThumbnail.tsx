import { Image, StyleSheet, View } from 'react-native';
import { Icon, Text } from '@/components';
import { VideoView } from '@/platform/views';
import { colors, radius, spacing } from '@/theme';

interface Props {
  medium: 'video' | 'image';
  uri?: string;
  isWide?: boolean;
  /** In its lower left corner. */
  badge?: string;
}

/** A task's picture, or the first frame of its video; an icon until that shows. */
export const RecordThumbnail = ({ medium, uri, isWide, badge }: Props) => (
  <View style={[styles.frame, isWide && styles.wide]}>
    <Icon
      icon={medium === 'video' ? 'video_play' : 'image_1'}
      size={28}
      color={colors.palette.neutral500}
    />
    {!!uri &&
      (medium === 'video' ? (
        <VideoView source={{ uri }} paused muted resizeMode="cover" style={styles.picture} />
      ) : (
        <Image source={{ uri }} style={styles.picture} />
      ))}
    {!!badge && <Text text={badge} size="10" style={styles.badge} />}
  </View>
);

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
