/*
 * Draws one fixed picture, scaled to fit whole, on a pale blue ground. The caller's style comes
 * last, so it sets the size and may replace the colour.
 */
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IMG_POSTER_DEFAULT_AUDIO_POSTER_INNER } from '@/theme/pictures';

export const AudioPoster = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.ground, style]}>
    <Image
      source={IMG_POSTER_DEFAULT_AUDIO_POSTER_INNER}
      resizeMode="contain"
      style={styles.picture}
    />
  </View>
);

const styles = StyleSheet.create({
  ground: { backgroundColor: '#F1F6FE' },
  picture: { width: '100%', height: '100%' },
});
