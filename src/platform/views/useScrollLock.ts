import type { UseScrollLock } from './scrollLockTypes';

/** Not needed on a phone, where an active gesture cancels all others. */
export const useScrollLock: UseScrollLock = () => ({ lock() {}, unlock() {} });
