/*
 * Draws one guide entry: its video, its picture, or the video above the picture. The video part is
 * a player while the row is live, and otherwise a pressable cover that asks the list to make this
 * row live.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native';
import type { GonglueEntry } from '@/media/player';
import { VideoPlayer } from '@/media/player';
import { radius, spacing } from '@/theme';
import { ActionPicture } from './ActionPicture';

interface Props {
  entry: GonglueEntry;
  /** Whether this row has the list's only player. The other rows show their covers. */
  isLive: boolean;
  /**
   * Called by a tap on the cover. The row changes to the player once the list passes isLive back
   * as true.
   */
  onActivate: () => void;
  videoHeight: number;
  /** Defaults to the width of the list. */
  videoMaxWidth?: number;
  pictureWidth: number;
}

export function GonglueRow(props: Props) {
  const { entry, isLive, onActivate, videoHeight, videoMaxWidth, pictureWidth } = props;
  const { video_url, video_cover_image_url, image_url, image_dp_actions } = entry;
  // Shared by the player and the cover, so that exchanging one for the other keeps the height of
  // the row and the list does not jump.
  const box = [styles.video, { height: videoHeight, maxWidth: videoMaxWidth }];
  // Without a cover, the pressable box shows its grey background and can still be tapped.
  const cover = video_cover_image_url ? { uri: video_cover_image_url } : undefined;
  return (
    <View style={styles.row}>
      {!!video_url &&
        (isLive ? (
          <VideoPlayer source={{ uri: video_url }} poster={cover} resizeMode="cover" style={box} />
        ) : (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="播放"
            onPress={onActivate}
            style={box}
          >
            {cover && <Image source={cover} resizeMode="cover" style={StyleSheet.absoluteFill} />}
          </Pressable>
        ))}
      {!!image_url && (
        <ActionPicture uri={image_url} layoutWidth={pictureWidth} actions={image_dp_actions} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', gap: spacing.$10, paddingBottom: spacing.$10 },
  video: {
    overflow: 'hidden',
    width: '100%',
    borderRadius: radius.$16,
    backgroundColor: '#E8E8E8',
  },
});
