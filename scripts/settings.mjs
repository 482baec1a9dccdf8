import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { requireSystem } from './system.mjs';

/** Values that fit the local server; whoever has a real one names its own in the environment or in .env. */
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

/** Every script begins with it: goes to the project's folder and reads its .env; the environment holds over it. */
export function loadEnvFile() {
  requireSystem();
  process.chdir(fileURLToPath(new URL('..', import.meta.url)));
  if (existsSync('.env')) process.loadEnvFile('.env');
}

/** Completes the environment that app, phone and server are started with. */
export function loadSettings() {
  loadEnvFile();
  for (const [name, value] of Object.entries(localSettings())) {
    // Not "||=": an old Node.js must get as far as being refused.
    if (!process.env[name]) process.env[name] = value;
  }
}
