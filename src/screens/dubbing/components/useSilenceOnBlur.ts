import { useFocusEffect } from '@react-navigation/native';
import { soundBus } from '@/media/sound';

const silenceAfterwards = () => () => soundBus.trigger();

/** Stops the sound when another screen opens. */
export const useSilenceOnBlur = (): void => useFocusEffect(silenceAfterwards);
