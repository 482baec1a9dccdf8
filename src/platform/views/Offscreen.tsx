import type { PropsWithChildren } from 'react';

/** A tab that lies behind another one. The phone's navigator takes it off the screen by itself. */
export const Offscreen = ({ children }: PropsWithChildren<{ isHidden: boolean }>) => children;
