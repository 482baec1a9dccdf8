import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useAutoImage } from '@/components';
import { VideoPlayer } from './VideoPlayer';

interface Props {
  uri: string;
  cover?: string;
  maxWidth: number;
  maxHeight: number;
  style?: StyleProp<ViewStyle>;
}

/** A video in the shape of its cover, so that an upright one has no bars at its sides. */
export function CoveredVideo({ uri, cover, maxWidth, maxHeight, style }: Props) {
  const fitted = useAutoImage(cover, undefined, { maxWidth, maxHeight });
  const size = fitted.width > 0 ? fitted : { width: maxWidth, height: maxHeight };
  return (
    <VideoPlayer
      source={{ uri }}
      poster={cover ? { uri: cover } : undefined}
      style={[styles.video, size, style]}
    />
  );
}

const styles = StyleSheet.create({ video: { alignSelf: 'center' } });
