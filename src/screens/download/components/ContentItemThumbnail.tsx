/*
 * Draws the small preview of a download task, with its kind, format and length laid over the
 * picture. Audio gets a drawn poster, while videos and images load a remote one with a default
 * picture by type. The length is left out when it is missing, zero or negative.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { AudioPoster, formatDuration, Icon, Poster, Text } from '@/components';
import { colors, radius } from '@/theme';
import {
  IMG_TEXT_PARSE_DEFAULT_POSTER_IMAGE,
  IMG_TEXT_PARSE_DEFAULT_POSTER_VIDEO,
} from '@/theme/pictures';
import type { DownloadTaskStore } from '../DownloadTaskStore';

/**
 * Needs an entry for each task type, since the icon is looked up by the type without a fallback.
 */
const icons = { video: 'play_fill', audio: 'audio_fill', image: 'image_fill' } as const;

function badgeOf({ type, saveFormat }: DownloadTaskStore): string {
  // Upper case comes first, so the comparison below also catches "mpeg" in lower case.
  const format = saveFormat.toUpperCase();
  // An audio task saved as "mpeg" shows "MP3"; a video with the same format keeps "MPEG", and
  // "mp4" becomes "MP4".
  return type === 'audio' && format === 'MPEG' ? 'MP3' : format;
}

const Picture = ({ item: { type, poster } }: { item: DownloadTaskStore }) =>
  type === 'audio' ? (
    <AudioPoster style={styles.picture} />
  ) : (
    <Poster
      remoteImageUri={poster}
      defaultImage={
        type === 'image' ? IMG_TEXT_PARSE_DEFAULT_POSTER_IMAGE : IMG_TEXT_PARSE_DEFAULT_POSTER_VIDEO
      }
      resizeMode="cover"
      style={styles.picture}
    />
  );

/** What is downloaded: its picture, kind, format and length. */
export const ContentItemThumbnail = observer(({ item }: { item: DownloadTaskStore }) => (
  <View style={styles.thumbnail}>
    <Picture item={item} />
    <Icon icon={icons[item.type]} size={18} containerStyle={styles.kind} />
    <View style={styles.badge}>
      <Text text={badgeOf(item)} size="9" weight="500" style={styles.light} />
    </View>
    {!!item.duration && item.duration > 0 && (
      <Text
        text={formatDuration(item.duration)}
        size="10"
        weight="500"
        style={[styles.light, styles.duration]}
      />
    )}
  </View>
));

/**
 * The icon, badge and length are placed absolutely over the picture, and the hidden overflow clips
 * everything to the rounded corners.
 */
const styles = StyleSheet.create({
  thumbnail: { width: 100, height: 60, borderRadius: radius.$10, overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  kind: { position: 'absolute', top: 4, left: 4 },
  badge: {
    position: 'absolute',
    top: 4,
    right: 4,
    paddingHorizontal: 4,
    borderRadius: radius.$4,
    backgroundColor: colors.palette.overlay58,
  },
  light: { color: colors.white },
  duration: {
    position: 'absolute',
    bottom: 3,
    left: 5,
    textShadowColor: 'rgba(0, 0, 0, 0.7)',
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 3,
  },
});
