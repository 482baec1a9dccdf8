import type { RefObject } from 'react';
import type { View } from 'react-native';

/**
 * For a view that is dragged inside a scroller after a long press. While it is locked, the touch that
 * began on the view scrolls nothing, and its end presses nothing.
 */
export type UseScrollLock = (view: RefObject<View | null>) => { lock(): void; unlock(): void };
