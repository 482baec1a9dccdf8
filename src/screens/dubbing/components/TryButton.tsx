/*
 * Draws the button that starts and stops a trial, with a face for generating, for playing and for
 * idle. It holds no state: the caller passes two flags and gets the taps back through one
 * callback.
 */
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Button } from '@/components';
import { colors, radius, spacing } from '@/theme';

interface Props {
  trialing: boolean;
  isPlaying: boolean;
  /**
   * Called for starting as well as for stopping, so the caller has to tell them apart by its own
   * state. The button shown while generating is disabled and has no handler.
   */
  onPress(): void;
  style?: StyleProp<ViewStyle>;
}

export const ACTION_HEIGHT = 43;

const label = { size: '15', weight: '500', numberOfLines: 1 };

export function TryButton({ trialing, isPlaying, onPress, style }: Props) {
  const face = { textProps: label, style: styles.face };
  return (
    <View style={[styles.row, style]}>
      {trialing && (
        <Button
          {...face}
          type="secondary"
          text="生成中..."
          disabled
          LeftActionComponent={<ActivityIndicator size={14} color={colors.tint} />}
        />
      )}
      {isPlaying && <Button {...face} type="secondary" text="停止播放" onPress={onPress} />}
      {!trialing && !isPlaying && (
        <Button
          {...face}
          type="info"
          text="试听"
          style={[styles.face, styles.outlined]}
          rightIconProps={{ icon: 'voice_6', size: 18 }}
          onPress={onPress}
        />
      )}
    </View>
  );
}

/**
 * The 106 is a weight against siblings in the parent's row, not a width.
 */
const styles = StyleSheet.create({
  row: { flex: 106, flexDirection: 'row', gap: spacing.$4 },
  face: { flex: 1, height: ACTION_HEIGHT, borderRadius: radius.$12 },
  outlined: {
    borderWidth: 1,
    borderColor: colors.palette.primary20,
    backgroundColor: colors.white,
  },
});
