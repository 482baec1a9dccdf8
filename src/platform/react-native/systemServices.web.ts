/*
 * Passes sharing and vibration to the `System` module; without it, sharing reports a dismissal and
 * vibrating does nothing.
 */
import type { ShareContent, ShareStatic } from 'react-native';
import { system } from './phone.web';

export const Share: ShareStatic = {
  sharedAction: 'sharedAction',
  dismissedAction: 'dismissedAction',
  share: async (content: ShareContent) =>
    (await system?.share(content)) ?? { action: 'dismissedAction' },
};

export const Vibration = {
  vibrate(pattern: number | number[] = 400) {
    // In a pattern, vibrations and pauses alternate.
    const lengths = Array.isArray(pattern) ? pattern.filter((_, index) => index % 2) : [pattern];
    // Sends one total without the pauses: `[0, 200, 100, 300]` becomes 500.
    void system?.vibrate(lengths.reduce((sum, length) => sum + length, 0));
  },
  cancel: () => void system?.vibrate(0),
};
