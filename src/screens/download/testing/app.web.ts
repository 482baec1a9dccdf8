// Import this first: it provides the phone's modules and the browser globals that the stores need.
import '@/media/testing/phone';
import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { phoneDir } from '../../../../phone/host/folder.ts';

Object.assign(globalThis, { addEventListener: () => {} });

export { phoneDir };

const filesIn = (folder: string): string[] => {
  const path = join(phoneDir, folder);
  return existsSync(path) ? readdirSync(path).map((name) => join(path, name)) : [];
};

export const album = () => filesIn('DCIM/Camera');
export const sounds = () => filesIn('Download/Tamble/音频');
export const documents = () => filesIn('Documents');
export const workFolder = () => filesIn('Android/data/com.tamble.app/cache/tamble/download');
