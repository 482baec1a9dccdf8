/*
 * Draws one work as a cell of the grid: its cover, marks for an album and the number of media at
 * the top, and the likes at the bottom. Audio gets a poster in place of a cover. Selection and
 * presses are passed on to SourceContentMultiItem, which wraps the content.
 */
import { Image, StyleSheet, View } from 'react-native';
import { AudioPoster, Icon, Text } from '@/components';
import { formatCount } from '@/services/formatters';
import { colors } from '@/theme';
import { IMG_SOURCE_PARSE_SOURCE_TYPE_ICON_IMAGE } from '@/theme/pictures';
import type { SourceParseProfileItem } from '../../model/parseResult';
import {
  getFirstVideoSource,
  getImageSourceList,
  getSourceType,
  getVideoSourceList,
} from '../../model/sources';
import { buildFastImageSource } from '../../results/components/pictureSource';
import {
  SourceContentMultiItem,
  type SourceContentMultiItemProps,
} from '../../results/components/SourceContentMultiItem';
import { RowImage } from '../windowed/RowImage';

function coverOf(work: SourceParseProfileItem) {
  const video = getFirstVideoSource(work);
  // A video decides the cover even if the work has images too. The headers of the source go along
  // with the address of its picture.
  if (video) return buildFastImageSource({ uri: video.cover_url, headers: video.headers });
  const [image] = getImageSourceList(work);
  // Undefined for a work without videos and images, so the cell then has no picture source.
  return image && buildFastImageSource({ uri: image.image_url, headers: image.headers });
}

/** A single picture is a cover, so it isn't counted. */
function countMedia(work: SourceParseProfileItem): number {
  const images = getImageSourceList(work).length;
  // One video with one image counts 1, one video with three images counts 4, and five images alone
  // count 5.
  return getVideoSourceList(work).length + (images > 1 ? images : 0);
}

function likesOf({ extra }: SourceParseProfileItem): string {
  const likes = extra?.like_count ?? 0;
  // Number.isFinite doesn't convert, so NaN, infinity and a number sent as a string are all shown
  // as 0 likes.
  return formatCount(Number.isFinite(likes) ? likes : 0);
}

/**
 * Children and style are set by the cell itself, and the index isn't needed because the callbacks
 * passed in already know it.
 */
interface Props extends Omit<SourceContentMultiItemProps, 'children' | 'style' | 'index'> {
  data: SourceParseProfileItem;
}

/** A work of a homepage as a cell of the grid. */
export function ContentProfileItem({ data, ...cell }: Props) {
  const kind = getSourceType(data);
  // A single image is enough for the album mark, although its count stays hidden below.
  const isAlbum = kind !== 'video' && getImageSourceList(data).length > 0;
  // Shown from 2 upwards, since a 1 would say nothing more than the cover does.
  const count = countMedia(data);
  return (
    <SourceContentMultiItem {...cell} style={styles.cell}>
      {kind === 'audio' ? (
        <AudioPoster style={styles.cover} />
      ) : (
        <RowImage source={coverOf(data)} resizeMode="cover" style={styles.cover} />
      )}
      <View style={[styles.marks, styles.top]}>
        {isAlbum && <Image source={IMG_SOURCE_PARSE_SOURCE_TYPE_ICON_IMAGE} style={styles.album} />}
        {count > 1 && <Text text={count} size="12" weight="600" style={styles.label} />}
      </View>
      <View style={[styles.marks, styles.bottom]}>
        <Icon icon="heart_1" size={14} />
        <Text text={likesOf(data)} size="12" weight="600" style={styles.label} />
      </View>
    </SourceContentMultiItem>
  );
}

/**
 * The aspect ratio must match the one from which ContentProfile computes the height of its rows,
 * so change them together. The text shadow keeps the white labels legible on bright covers.
 */
const styles = StyleSheet.create({
  cell: { aspectRatio: 117 / 151, backgroundColor: colors.border },
  cover: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  marks: { position: 'absolute', left: 6, flexDirection: 'row', alignItems: 'center', gap: 3 },
  top: { top: 6 },
  bottom: { bottom: 6 },
  album: { width: 16, height: 16 },
  label: {
    color: colors.white,
    textShadowColor: colors.scrim,
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 2,
  },
});
