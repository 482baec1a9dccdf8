import type { LeftOver } from './contracts/KeyValue';

/** Not needed on a phone, where the storage runs in the same process. */
export const leftOver = (): LeftOver[] => [];
export const keepOnExit = (_pending: () => LeftOver[]): void => {};
