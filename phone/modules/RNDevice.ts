/*
 * Describes the simulated device through constants that are computed once, when the module loads.
 * Environment variables can replace the version, brand and model, and the device code comes from a
 * file so that it survives restarts.
 */
import { randomUUID } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { env } from 'node:process';
import type { RNDevice, RNDeviceConstants } from '../../src/platform/contracts/RNDevice.ts';
import { systemDir } from '../host/folder.ts';
import { implement } from '../host/modules.ts';

/** Random device code, created on the first start. */
function deviceCode(): string {
  const file = join(systemDir, 'device');
  try {
    return readFileSync(file, 'utf8');
  } catch {
    // Any failed read leads here, not just a missing file. The new code is written before it is
    // returned, so the next start reads the same one.
    const code = randomUUID();
    writeFileSync(file, code);
    return code;
  }
}

const constants: RNDeviceConstants = {
  channel: 'local',
  appVersion: '1.0.0',
  appVersionCode: '1',
  appName: 'Tamble',
  bundleId: 'com.tamble.app',
  systemVersion: env.PHONE_VERSION ?? '14',
  apiLevel: Number(env.PHONE_API_LEVEL ?? 34),
  deviceCode: deviceCode(),
  manufacturer: env.PHONE_BRAND ?? 'Local',
  brand: env.PHONE_BRAND ?? 'Local',
  model: env.PHONE_MODEL ?? 'Phone',
  totalMemory: 8 * 1024 ** 3,
  supportedAbis: ['arm64-v8a', 'armeabi-v7a', 'armeabi'],
};

export default implement<RNDevice, RNDeviceConstants>({}, () => constants);
