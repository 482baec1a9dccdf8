/*
 * Draws the thumbnails of the batch cards, one variant each for video, albums, audio and failed
 * results. All variants share one frame of fixed size that clips its content and carries the
 * number badge. Remote pictures go through a common helper that adds the request headers of their
 * source.
 */
import type { ReactNode } from 'react';
import { Image, type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { AudioPoster, Icon, Text } from '@/components';
import { colors, radius } from '@/theme';
import {
  IMG_SOURCE_PARSE_DEFAULT_POSTER,
  IMG_TEXT_PARSE_DEFAULT_POSTER_VIDEO,
} from '@/theme/pictures';
import type { SourceInfoItem, SourceItem } from '../../model/parseResult';
import { buildFastImageSource } from '../../results/components/pictureSource';
import { Badge } from './Badge';

interface Indexed {
  /** Counts from 1. */
  index: number;
}

/**
 * The badge comes after the children, so it is painted on top of whatever picture the frame holds.
 */
const Frame = ({ index, children }: Indexed & { children?: ReactNode }) => (
  <View style={styles.frame}>
    {children}
    <Badge index={index} />
  </View>
);

interface PictureProps {
  /**
   * May be missing, as sources do not have to carry a cover or image address.
   */
  uri?: string;
  headers?: SourceItem['headers'];
  style: StyleProp<ImageStyle>;
}

/** Stays transparent if loading fails, so the placeholder below remains visible. */
const Picture = ({ uri, headers, style }: PictureProps) => (
  <Image source={buildFastImageSource({ uri, headers })} resizeMode="cover" style={style} />
);

/**
 * Three layers in order: the local placeholder, the remote cover over it, then the play mark.
 * Moving the placeholder further down would hide the cover.
 */
export const ContentItemVideoPoster = ({ index, source }: Indexed & { source: SourceItem }) => (
  <Frame index={index}>
    <Image
      source={IMG_TEXT_PARSE_DEFAULT_POSTER_VIDEO}
      resizeMode="cover"
      style={StyleSheet.absoluteFill}
    />
    <Picture uri={source.cover_url} headers={source.headers} style={styles.fill} />
    <View style={styles.play}>
      <Icon icon="play_3" size={12} />
    </View>
  </Frame>
);

/**
 * Shows up to three pictures: a large one on the left and two small ones stacked on the right. The
 * overlay on the third counts the pictures beyond the first two, so the covered one is included: 3
 * pictures give "+1" and 9 give "+7".
 */
export function ContentItemAlbumPoster({ index, data }: Indexed & { data: SourceInfoItem }) {
  const { source_list = [] } = data;
  const [first, second, third] = source_list;
  // With a single picture it fills the frame, and with none the frame stays blank apart from its
  // badge.
  if (!first || !second) {
    return (
      <Frame index={index}>
        {first && <Picture uri={first.image_url} headers={first.headers} style={styles.fill} />}
      </Frame>
    );
  }
  return (
    <Frame index={index}>
      <View style={styles.album}>
        <Picture uri={first.image_url} headers={first.headers} style={styles.first} />
        <View style={styles.others}>
          <Picture uri={second.image_url} headers={second.headers} style={styles.small} />
          {third && (
            <View>
              <Picture uri={third.image_url} headers={third.headers} style={styles.small} />
              <View style={styles.more}>
                <Text
                  text={`+${source_list.length - 2}`}
                  size="12"
                  weight="700"
                  style={styles.count}
                />
              </View>
            </View>
          )}
        </View>
      </View>
    </Frame>
  );
}

export const ContentItemAudioPoster = ({ index }: Indexed) => (
  <Frame index={index}>
    <AudioPoster style={styles.fill} />
  </Frame>
);

export const ContentItemFailedPoster = ({ index }: Indexed) => (
  <Frame index={index}>
    <Image source={IMG_SOURCE_PARSE_DEFAULT_POSTER} style={styles.failed} />
  </Frame>
);

/**
 * The album sizes add up to the frame: 74 + 2 + 30 is its width of 106, and 29 + 2 + 29 its height
 * of 60. Change them together, or the pictures get clipped or leave a gap.
 */
const styles = StyleSheet.create({
  frame: {
    overflow: 'hidden',
    width: 106,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.$8,
    backgroundColor: colors.palette.neutral150,
  },
  fill: { width: '100%', height: '100%' },
  play: {
    position: 'absolute',
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: colors.palette.overlay58,
  },
  album: { flexDirection: 'row', gap: 2 },
  first: { width: 74, height: 60 },
  others: { gap: 2 },
  small: { width: 30, height: 29 },
  more: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.palette.overlay58,
  },
  count: { color: colors.white },
  failed: { width: 37, height: 29 },
});
