import type { RNQuickFloat } from '../../src/platform/contracts/RNQuickFloat.ts';
import { service } from '../host/services.ts';

/** The ball is never tapped here, and what it is told is for its own downloads. */
export default service<RNQuickFloat>({
  getPendingNavigation: () => null,
  syncAuthToken: () => {},
  syncNameRule: () => {},
});
