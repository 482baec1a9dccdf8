import { useFocusEffect } from '@react-navigation/native';
import { soundBus } from '@/media/sound';

const silenceAfterwards = () => () => soundBus.trigger();

/** No sample plays on beneath another screen. */
export const useSilenceOnBlur = (): void => useFocusEffect(silenceAfterwards);
