import { StyleSheet, View } from 'react-native';
import { toUri } from '@/media';
import { VideoView } from '@/platform/views';
import { colors } from '@/theme';

/** Covers a tile with the first picture of a video, without fetching all of it. */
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
