/*
 * Offers one button that starts a voice's sample or stops it, with icon, colour and label
 * following the state of the sound.
 */
import { StyleSheet } from 'react-native';
import { PressableIcon } from '@/components';
import { useSound } from '@/media/sound';
import { colors } from '@/theme';

interface Props {
  uri: string | undefined;
  /** Whose sample it is. */
  name: string | undefined;
  onPlay?(): void;
}

/** Plays a voice's sample, and stops it. */
export function SampleButton({ uri = '', name = '', onPlay }: Props) {
  const sound = useSound();
  // Loading counts as sounding, so a second tap during a slow download cancels it instead of
  // starting the sample again.
  const isSounding = sound.loading || sound.isPlaying;

  // `onPlay` runs before the sound starts, and isn't called when the tap stops it.
  function play() {
    onPlay?.();
    sound.play({ uri });
  }

  return (
    <PressableIcon
      icon={isSounding ? 'pause_1' : 'play_6'}
      size={isSounding ? 18 : 30}
      color={isSounding ? colors.textDim : undefined}
      hitSlop={8}
      accessibilityLabel={`${isSounding ? '停止' : '试听'}${name}`}
      containerStyle={[styles.disc, isSounding && styles.sounding]}
      onPress={isSounding ? sound.stop : play}
    />
  );
}

const styles = StyleSheet.create({
  disc: { width: 30, height: 30, alignItems: 'center', justifyContent: 'center', borderRadius: 15 },
  sounding: { backgroundColor: colors.background },
});
