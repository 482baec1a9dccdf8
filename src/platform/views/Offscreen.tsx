import type { PropsWithChildren } from 'react';

/** A tab behind another one. On a phone, the navigator detaches it by itself. */
export const Offscreen = ({ children }: PropsWithChildren<{ isHidden: boolean }>) => children;
