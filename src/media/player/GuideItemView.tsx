import { StyleSheet, View } from 'react-native';
import { FastImageUrlAspect } from '@/components';
import { type DeepLinkAction, DeepLinkControllerStatic } from '@/services/deepLinks';
import { colors, radius, scale, spacing } from '@/theme';
import { VideoPlayer } from './VideoPlayer';

/** A picture or video in a guide sent by the server. */
export interface GonglueEntry {
  video_url?: string;
  video_cover_image_url?: string;
  image_url?: string;
  /** Actions that run when the picture is tapped. */
  image_dp_actions?: DeepLinkAction[];
}

interface Props {
  item: GonglueEntry;
  /** Width of the column. */
  width: number;
  isFirst: boolean;
  maxButtonHeight?: number;
}

/**
 * An item of a guide. Plain pictures have no gaps, since several of them may form one long picture.
 */
export function GuideItemView({ item, width, isFirst, maxButtonHeight }: Props) {
  const { video_url, video_cover_image_url: cover, image_url, image_dp_actions } = item;
  if (video_url) {
    const poster = cover ? { uri: cover } : undefined;
    return (
      <View style={styles.card}>
        <VideoPlayer source={{ uri: video_url }} poster={poster} style={styles.video} />
      </View>
    );
  }
  if (!image_url) return null;
  if (!image_dp_actions?.length) return <FastImageUrlAspect uri={image_url} layoutWidth={width} />;
  return (
    <View style={[styles.button, !isFirst && styles.apart]}>
      <FastImageUrlAspect
        uri={image_url}
        layoutWidth={0.8 * width}
        maxDisplayHeight={maxButtonHeight}
        onPress={() => DeepLinkControllerStatic.doActions(image_dp_actions)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignSelf: 'stretch',
    marginVertical: spacing.$12,
    paddingVertical: spacing.$18,
    paddingHorizontal: spacing.$12,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  video: { height: 250 * scale, borderRadius: radius.$10, backgroundColor: colors.videoBackground },
  button: { alignItems: 'center' },
  apart: { marginTop: spacing.$20 },
});
