import type { RNQuickFloat } from '@/platform/contracts/RNQuickFloat';
import { module } from '@/platform/module';
import { quietly } from '../quietly';

const float = module<RNQuickFloat>('RNQuickFloat');

/** The float ball downloads for the user outside the app, so it needs his login. */
export const syncAuthToken = (token: string | null | undefined): void =>
  quietly(float?.syncAuthToken?.(token || null));

/** "original", "md5" or "time": the ball names its downloads as the app does. */
export const syncQuickFloatNameRule = (rule: string): void => quietly(float?.syncNameRule?.(rule));
