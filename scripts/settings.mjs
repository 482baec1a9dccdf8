import { existsSync } from 'node:fs';

const serverPort = () => process.env.SERVER_PORT ?? '4101';

/** Values that fit the local server; whoever has a real one names its own in the environment or in .env. */
const local = () => {
  const server = `http://localhost:${serverPort()}`;
  return {
    API_URL: server,
    XXTEA_ENCRYPT_KEY: 'local-request-key-1',
    XXTEA_DECRYPT_KEY: 'local-answer-key-0001',
    WechatAppId: 'wx0000000000000000',
    AppleAppId: '0000000000',
    KefuUrl: `${server}/pages/kefu`,
    PrivacyUrl: `${server}/pages/privacy`,
    UserAgreementUrl: `${server}/pages/agreement`,
    WebsiteUrl: `${server}/pages/home`,
  };
};

/** Completes the environment that the app, the phone and the server are started with. */
export function loadSettings() {
  if (existsSync('.env')) process.loadEnvFile('.env');
  for (const [name, value] of Object.entries(local())) process.env[name] ??= value;
}
