import { fileSystem } from '@/platform/fileSystem';
import { settings } from '@/platform/settings';

const folders = fileSystem?.constants;
const external = folders?.externalStorageDir ?? '';

/** What is fixed when the app is built or started. */
export const AppConfig = {
  /** Here the back key asks to leave the app. */
  ExitRoutes: ['Welcome', 'Home', 'TextParse', 'SourceParse', 'Dubbing', 'Mine'] as string[],
  /** The product word that every request carries. */
  SkinType: 'tamble',
  DownloadDir: `${folders?.externalCacheDir ?? ''}/tamble/download`,
  AudioDir: `${external}/Download/Tamble/音频`,
  DocumentDir: `${external}/Documents`,
  TextDir: `${external}/Download/Tamble/文字`,
  WechatAppId: settings.WechatAppId,
  AppleAppId: settings.AppleAppId,
  ImageCdnUrl: settings.ImageCdnUrl,
  WechatMediaHost: settings.WechatMediaHost,
  KefuUrl: settings.KefuUrl,
  PrivacyUrl: settings.PrivacyUrl,
  UserAgreementUrl: settings.UserAgreementUrl,
  WebsiteUrl: settings.WebsiteUrl,
  API_URL: settings.API_URL,
};
