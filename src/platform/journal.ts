import type { LeftOver } from './contracts/KeyValue';

/** The phone's own store takes writes in the same process, so nothing can be left over. */
export const leftOver = (): LeftOver[] => [];
export const keepOnExit = (_pending: () => LeftOver[]): void => {};
