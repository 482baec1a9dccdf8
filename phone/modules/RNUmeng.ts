/*
 * Accepts analytics calls without effect and returns a fixed id.
 */
import type { RNUmeng } from '../../src/platform/contracts/RNUmeng.ts';
import { service } from '../host/services.ts';

/** Ignores all events. */
export default service<RNUmeng>({
  register: () => {},
  onEvent: () => {},
  onEventWithMap: () => {},
  getOAID: () => 'local-oaid-0001',
});
