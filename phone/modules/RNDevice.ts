import { randomUUID } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { RNDevice, RNDeviceConstants } from '../../src/platform/contracts/RNDevice.ts';
import { systemDir } from '../host/folder.ts';
import { implement } from '../host/modules.ts';

/** Made at the first start and kept, as a phone keeps its own. */
function deviceCode(): string {
  const file = join(systemDir, 'device');
  try {
    return readFileSync(file, 'utf8');
  } catch {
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
  systemVersion: '14',
  apiLevel: 34,
  deviceCode: deviceCode(),
  brand: 'Local',
  model: 'Phone',
};

export default implement<RNDevice, RNDeviceConstants>({}, () => constants);
