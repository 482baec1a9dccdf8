import type { RefObject } from 'react';
import type { View } from 'react-native';

/**
 * For a view that is dragged in a scroll view after a long press. While locked, the touch on the
 * view scrolls nothing, and its release presses nothing.
 */
export type UseScrollLock = (view: RefObject<View | null>) => { lock(): void; unlock(): void };
