/*
 * Draws the picture of a task with small marks in its corners: the kind at the top left, the
 * format at the top right and the duration at the bottom left. The marks are positioned
 * absolutely, so they take no room from the picture. A missing, zero or negative duration gets no
 * badge.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { AudioPoster, Icon, Poster, Text } from '@/components';
import { headersFor } from '@/services/downloadHeaders';
import { formatDuration } from '@/services/formatters';
import { colors, radius } from '@/theme';
import {
  IMG_TEXT_PARSE_DEFAULT_POSTER_IMAGE,
  IMG_TEXT_PARSE_DEFAULT_POSTER_VIDEO,
} from '@/theme/pictures';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';

/**
 * Looked up by the task's type without a fallback, so a new type needs an entry here.
 */
const icons = { video: 'play_fill', audio: 'audio_fill', image: 'image_fill' } as const;

/**
 * "mpeg" is the subtype of the MIME type of MP3 files, hence the exception: audio saved as "mpeg"
 * reads "MP3", a video saved as "mpeg" stays "MPEG", and "mp4" becomes "MP4".
 */
function badgeOf({ type, saveFormat }: DownloadTaskStore): string {
  const format = saveFormat.toUpperCase();
  return type === 'audio' && format === 'MPEG' ? 'MP3' : format;
}

/**
 * Audio has no remote picture and returns first, so the default image only has to tell images from
 * videos. The request for the poster gets headers worked out from the addresses of both the poster
 * and the download.
 */
const Picture = ({ item: { type, poster, headers, uri } }: { item: DownloadTaskStore }) =>
  type === 'audio' ? (
    <AudioPoster style={styles.picture} />
  ) : (
    <Poster
      remoteImageUri={poster}
      headers={headersFor(poster ?? '', uri, headers)}
      defaultImage={
        type === 'image' ? IMG_TEXT_PARSE_DEFAULT_POSTER_IMAGE : IMG_TEXT_PARSE_DEFAULT_POSTER_VIDEO
      }
      resizeMode="cover"
      style={styles.picture}
    />
  );

/** Thumbnail with the type, format and duration of the download. */
export const ContentItemThumbnail = observer(({ item }: { item: DownloadTaskStore }) => (
  <View style={styles.thumbnail}>
    <Picture item={item} />
    <Icon icon={icons[item.type]} size={18} containerStyle={styles.kind} />
    <View style={[styles.badge, styles.format]}>
      <Text text={badgeOf(item)} size="9" weight="500" style={styles.light} />
    </View>
    {!!item.duration && item.duration > 0 && (
      <View style={[styles.badge, styles.duration]}>
        <Text text={formatDuration(item.duration)} size="10" weight="500" style={styles.light} />
      </View>
    )}
  </View>
));

const styles = StyleSheet.create({
  thumbnail: { width: 100, height: 60, borderRadius: radius.$10, overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  kind: { position: 'absolute', top: 4, left: 4 },
  badge: {
    position: 'absolute',
    paddingHorizontal: 4,
    borderRadius: radius.$4,
    backgroundColor: colors.palette.overlay58,
  },
  light: { color: colors.white },
  format: { top: 4, right: 4 },
  duration: { bottom: 4, left: 4 },
});
