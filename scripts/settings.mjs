import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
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
}

/**
 * Sets the environment variables for the app, the phone and the server, with defaults for missing
 * ones.
 */
export function loadSettings() {
  loadEnvFile();
  for (const [name, value] of Object.entries(localSettings())) {
    // No "
    // =" here: an old Node.js must be able to parse this file, to report that it is too old.
    if (!process.env[name]) process.env[name] = value;
  }
}
