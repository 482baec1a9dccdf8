import type { UseScrollLock } from './scrollLockTypes';

/** On a phone, a gesture that becomes active takes the touch from all others by itself. */
export const useScrollLock: UseScrollLock = () => ({ lock() {}, unlock() {} });
