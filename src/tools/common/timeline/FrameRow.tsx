import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { colors, radius } from '@/theme';

interface FrameRowProps {
  /** URLs of the frames; '' keeps the place of a missing one. */
  frames: string[];
  loading: boolean;
}

/** Video frames side by side, with equal widths. */
export const FrameRow = ({ frames, loading }: FrameRowProps) => (
  <View style={styles.row}>
    {frames.map((uri, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a frame is its place
      <View key={index} style={styles.frame}>
        {!!uri && <Image source={{ uri }} resizeMode="cover" style={styles.picture} />}
      </View>
    ))}
    {!frames.length && loading && <ActivityIndicator size="small" color="#999999" />}
  </View>
);

const styles = StyleSheet.create({
  row: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.$8,
    backgroundColor: colors.videoBackground,
    overflow: 'hidden',
  },
  frame: { flex: 1, height: '100%' },
  picture: { width: '100%', height: '100%' },
});
