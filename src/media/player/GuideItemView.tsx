import { StyleSheet, View } from 'react-native';
import { FastImageUrlAspect } from '@/components';
import {
  type DeepLinkAction,
  DeepLinkControllerStatic,
  titleOfActions,
} from '@/services/deepLinks';
import { colors, radius, scale, spacing } from '@/theme';
import { CoveredVideo } from './CoveredVideo';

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

const CARD_PADDING = 12;

/**
 * An item of a guide. Plain pictures have no gaps, since several of them may form one long picture.
 */
export function GuideItemView({ item, width, isFirst, maxButtonHeight }: Props) {
  const { video_url, video_cover_image_url: cover, image_url, image_dp_actions } = item;
  if (video_url) {
    return (
      <View style={styles.card}>
        <CoveredVideo
          uri={video_url}
          cover={cover}
          maxWidth={width - 2 * CARD_PADDING - 2}
          maxHeight={250 * scale}
          style={styles.video}
        />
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
        accessibilityLabel={titleOfActions(image_dp_actions)}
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
    paddingHorizontal: CARD_PADDING,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  video: { borderRadius: radius.$10, backgroundColor: colors.videoBackground },
  button: { alignItems: 'center' },
  apart: { marginTop: spacing.$20 },
});
