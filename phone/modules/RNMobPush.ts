/*
 * Gives the app a fixed push registration id.
 */
import type { RNMobPush } from '../../src/platform/contracts/RNMobPush.ts';
import { service } from '../host/services.ts';

export default service<RNMobPush>({ getRegistrationId: () => 'local-registration-0001' });
