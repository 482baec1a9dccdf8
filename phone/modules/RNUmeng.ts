import type { RNUmeng } from '../../src/platform/contracts/RNUmeng.ts';
import { service } from '../host/services.ts';

/** Events go nowhere: nobody collects them on this machine. */
export default service<RNUmeng>({
  register: () => {},
  onEvent: () => {},
  onEventWithMap: () => {},
  getOAID: () => 'local-oaid-0001',
});
