import { module } from '@/platform/module';
import { quietly } from '../quietly';

const float = module('RNQuickFloat');

/** The float ball downloads outside of the app, so it needs the user's token. */
export const syncAuthToken = (token: string | null | undefined): void =>
  quietly(float?.syncAuthToken?.(token || null));

/** "original", "md5" or "time": how the ball names its downloads, same as the app. */
export const syncQuickFloatNameRule = (rule: string): void => quietly(float?.syncNameRule?.(rule));
