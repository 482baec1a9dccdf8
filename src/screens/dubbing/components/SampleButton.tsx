import { StyleSheet } from 'react-native';
import { PressableIcon } from '@/components';
import { colors } from '@/theme';
import { type SampleUri, useSample } from './useSample';

interface Props {
  uri: SampleUri | undefined;
  /** Name of the voice or the result, for screen readers. */
  name?: string;
  onPlay?(): void;
}

/** Plays and stops the sample of a voice, or a result. */
export function SampleButton({ uri, name = '', onPlay }: Props) {
  const { isSounding, toggle } = useSample({ uri });

  function press() {
    if (!isSounding) onPlay?.();
    toggle();
  }

  return (
    <PressableIcon
      icon={isSounding ? 'pause_1' : 'play_6'}
      size={isSounding ? 18 : 30}
      color={isSounding ? colors.textDim : undefined}
      hitSlop={8}
      accessibilityLabel={`${isSounding ? '停止' : '试听'}${name}`}
      containerStyle={[styles.disc, isSounding && styles.sounding]}
      onPress={press}
    />
  );
}

const styles = StyleSheet.create({
  disc: { width: 30, height: 30, alignItems: 'center', justifyContent: 'center', borderRadius: 15 },
  sounding: { backgroundColor: colors.background },
});
