import type { RNDeviceConstants } from '@/platform/contracts/RNDevice';
import { module } from '@/platform/module';
import { randomUuid } from './random';
import { storage } from './storage';

const phone = module('RNDevice')?.constants;

/** Random device id, created on the first start and kept until the app's data is cleared. */
function deviceIdentifier(): string {
  const STORAGE_KEY = 'android_local_client_idfa';
  const known = storage.getString(STORAGE_KEY);
  if (known) return known;
  const made = randomUuid();
  storage.set(STORAGE_KEY, made);
  return made;
}

const unknown: RNDeviceConstants = {
  channel: 'AppStore',
  appVersion: '',
  appVersionCode: '',
  appName: '',
  bundleId: '',
  systemVersion: '',
  apiLevel: 0,
  deviceCode: '',
  manufacturer: '',
  brand: '',
  model: '',
  totalMemory: 0,
  supportedAbis: [],
};

export const DEVICE_CONSTANTS = phone
  ? { ...phone, idfa: deviceIdentifier() }
  : { ...unknown, idfa: '' };
