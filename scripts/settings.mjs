import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { quit } from './run.mjs';
import { requireSystem } from './system.mjs';

/**
 * Default settings for the local server. For a real one, set them in the environment or in .env.
 */
export const localSettings = () => {
  const server = `http://localhost:${process.env.SERVER_PORT ?? 4101}`;
  return {
    API_URL: server,
    XXTEA_ENCRYPT_KEY: 'local-request-key-1',
    XXTEA_DECRYPT_KEY: 'local-answer-key-0001',
    WechatAppId: 'wx0000000000000000',
    AppleAppId: '0000000000',
    ImageCdnUrl: server,
    WechatMediaHost: 'res.wx.qq.com',
    AdVideoSlot: '100000001',
    AdChapingSlot: '100000002',
    AdBannerSlot: '100000003',
    AdSplashSlot: '100000004',
    AdSplashFallbackSlot: '100000005',
    KefuUrl: `${server}/pages/kefu`,
    PrivacyUrl: `${server}/pages/privacy`,
    UserAgreementUrl: `${server}/pages/agreement`,
    WebsiteUrl: `${server}/pages/home`,
  };
};

/**
 * Call this first in every script: changes to the project's folder and loads .env. Existing
 * environment variables take precedence.
 */
export function loadEnvFile() {
  requireSystem();
  process.chdir(fileURLToPath(new URL('..', import.meta.url)));
  if (existsSync('.env')) process.loadEnvFile('.env');
  // `PORT=` means the default.
  for (const [name, value] of Object.entries(process.env)) if (!value) delete process.env[name];
  // The app appends paths that start with a slash.
  for (const name of ['API_URL', 'ImageCdnUrl']) {
    const url = process.env[name];
    if (url) process.env[name] = url.replace(/\/+$/, '');
  }
}

const isPort = (value = '1') => /^\d+$/.test(value) && +value > 0 && +value < 65536;
/** @param {string} value */
const isUrl = (value) => /^https?:\/\/[^/]/.test(value);

/**
 * Sets the environment variables for the app, the phone and the server, with defaults for missing
 * ones.
 */
export function loadSettings() {
  loadEnvFile();
  for (const name of ['PORT', 'SERVER_PORT']) {
    const port = process.env[name];
    if (!isPort(port)) quit(`${name}=${port} is not a port number (1 to 65535).`);
  }
  for (const name of ['FFMPEG_PATH', 'FFPROBE_PATH', 'CHROMIUM_PATH']) {
    const path = process.env[name];
    if (path?.includes('/') && !existsSync(path)) quit(`${name}=${path} does not exist.`);
  }
  for (const [name, standard] of Object.entries(localSettings())) {
    const value = process.env[name] ?? standard;
    process.env[name] = value;
    if (isUrl(standard) && !isUrl(value)) {
      quit(`${name}=${value} is not a URL: it has to start with http:// or https://.`);
    }
  }
}
