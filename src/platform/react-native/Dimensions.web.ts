import type { ScaledSize } from 'react-native';
import { Dimensions as Base } from 'react-native-web';

type Sizes = { window: ScaledSize; screen: ScaledSize };

/** The page counts as the phone's screen, regardless of the computer's. */
const sizes = (): Sizes => ({ window: Base.get('window'), screen: Base.get('window') });

export const Dimensions = {
  get: (of: keyof Sizes) => sizes()[of],
  set: () => {},
  addEventListener: (type: 'change', listener: (sizes: Sizes) => void) =>
    Base.addEventListener(type, () => listener(sizes())),
};
