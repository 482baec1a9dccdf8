/*
 * Renders a paused, muted player as a still picture that fills its parent. Without a `uri`, only
 * the background colour remains, and touches pass through to whatever lies beneath.
 */
import { StyleSheet, View } from 'react-native';
import { toUri } from '@/media';
import { VideoView } from '@/platform/views';
import { colors } from '@/theme';

/** Shows the first frame of a video, without downloading the whole file. */
export const VideoStill = ({ uri }: { uri?: string }) => (
  <View pointerEvents="none" style={styles.still}>
    {!!uri && (
      <VideoView
        source={{ uri: toUri(uri) }}
        paused
        muted
        resizeMode="cover"
        style={StyleSheet.absoluteFill}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  still: { ...StyleSheet.absoluteFill, backgroundColor: colors.videoBackground },
});
