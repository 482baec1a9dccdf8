import { StyleSheet, View } from 'react-native';
import { VideoPlayer } from '@/media/player';
import { colors, radius, scale, spacing } from '@/theme';
import type { GonglueButton, GonglueEntry } from '../../model/guides';
import { ActionPicture } from './ActionPicture';
import {
  getGonglueBarButtonMaxDisplayHeightPx,
  resolveGongluePlatformActionBarWidth,
  resolveGongluePlatformLongImageWidth,
} from './channel';

interface EntryProps {
  entry: GonglueEntry;
  width: number;
  isFirst: boolean;
}

function Entry({ entry, width, isFirst }: EntryProps) {
  const { video_url, video_cover_image_url, image_url, image_dp_actions } = entry;
  if (video_url) {
    return (
      <View style={styles.card}>
        <VideoPlayer
          source={{ uri: video_url }}
          poster={video_cover_image_url ? { uri: video_cover_image_url } : undefined}
          style={styles.video}
        />
      </View>
    );
  }
  if (!image_url) return null;
  if (!image_dp_actions?.length) {
    return (
      <View style={[styles.centred, !isFirst && styles.apart]}>
        <ActionPicture uri={image_url} layoutWidth={resolveGongluePlatformLongImageWidth(width)} />
      </View>
    );
  }
  return (
    <View style={[styles.centred, !isFirst && styles.below]}>
      <ActionPicture
        uri={image_url}
        layoutWidth={resolveGongluePlatformActionBarWidth(width)}
        maxDisplayHeight={getGonglueBarButtonMaxDisplayHeightPx()}
        actions={image_dp_actions}
      />
    </View>
  );
}

interface Props {
  gonglueList: GonglueEntry[];
  /** 0 until it is measured. */
  contentInnerWidth: number;
  button?: GonglueButton;
}

/** How another client of the service is used; whoever shows it lets it scroll. */
export const GongluePlatformChannelBody = ({ gonglueList, contentInnerWidth, button }: Props) => (
  <>
    {gonglueList.map((entry, index) => (
      <Entry
        // biome-ignore lint/suspicious/noArrayIndexKey: entries have no name
        key={index}
        entry={entry}
        width={contentInnerWidth}
        isFirst={index === 0}
      />
    ))}
    {!!button?.image_url && (
      <View style={[styles.centred, gonglueList.length > 0 && styles.below]}>
        <ActionPicture
          uri={button.image_url}
          layoutWidth={resolveGongluePlatformActionBarWidth(contentInnerWidth)}
          maxDisplayHeight={getGonglueBarButtonMaxDisplayHeightPx()}
          actions={button.dp_actions}
        />
      </View>
    )}
  </>
);

const styles = StyleSheet.create({
  card: {
    alignSelf: 'stretch',
    marginTop: spacing.$12,
    paddingVertical: spacing.$18,
    paddingHorizontal: spacing.$12,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  video: {
    height: 250 * scale,
    borderRadius: radius.$10,
    backgroundColor: colors.videoBackground,
  },
  centred: { alignItems: 'center' },
  apart: { marginTop: spacing.$12 },
  below: { marginTop: spacing.$20 },
});
