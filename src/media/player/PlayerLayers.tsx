/*
 * Two stateless layers that fill their parent, which decides when to mount them. The spinner lets
 * touches through to whatever lies below it, while the error layer covers the player with its own
 * background and offers up to two ways out.
 */
import { ActivityIndicator, Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Button, PressableIcon, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { IMG_COMMON_EMPTY } from '@/theme/pictures';

/** Spinner above a loading player. */
export const LoadingLayer = () => (
  <View pointerEvents="none" style={styles.layer}>
    <ActivityIndicator size="small" color={colors.white} />
  </View>
);

export interface ErrorLayerProps {
  picture?: ImageSourcePropType;
  /**
   * Passing `undefined` also selects the default text, which is how `VideoPlayer` keeps it for web
   * addresses and replaces it for other files.
   */
  text?: string;
  /**
   * The refresh button is rendered only if this is given. Without this and `onSaveToAlbum`, the
   * row for the buttons stays in the layout but is empty.
   */
  onRetry?(): void;
  onSaveToAlbum?(): void;
}

/** Error message above a player that has failed. */
export const ErrorLayer = ({
  picture = IMG_COMMON_EMPTY,
  text = '网络不畅 可尝试「保存到相册」',
  onRetry,
  onSaveToAlbum,
}: ErrorLayerProps) => (
  <View style={[styles.layer, styles.error]}>
    <Image source={picture} resizeMode="contain" style={styles.picture} />
    <Text text={text} size="13" style={styles.text} />
    <View style={styles.actions}>
      {onRetry && (
        <PressableIcon
          icon="refresh_white"
          size={24}
          hitSlop={10}
          accessibilityLabel="重试播放"
          onPress={onRetry}
        />
      )}
      {onSaveToAlbum && (
        <Button
          text="保存到相册"
          type="primary"
          textProps={{ size: '13' }}
          style={styles.button}
          onPress={onSaveToAlbum}
        />
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  error: { gap: spacing.$12, backgroundColor: colors.videoBackground },
  picture: { width: 96, height: 60 },
  text: { color: colors.white, textAlign: 'center' },
  actions: { flexDirection: 'row', alignItems: 'center', gap: spacing.$16 },
  button: { height: 32, paddingHorizontal: spacing.$14, borderRadius: 16 },
});
