import { fileSystem } from '@/platform/fileSystem';
import { settings } from '@/platform/settings';

const folders = fileSystem?.constants;
const external = folders?.externalStorageDir ?? '';

/** Constants that are fixed when the app is built or started. */
export const AppConfig = {
  /** On these routes the back key asks whether to leave the app. */
  ExitRoutes: ['Welcome', 'Home', 'TextParse', 'SourceParse', 'Dubbing', 'Mine'] as string[],
  /** Product name that every request sends. */
  SkinType: 'tamble',
  DownloadDir: `${folders?.externalCacheDir ?? ''}/tamble/download`,
  AudioDir: `${external}/Download/Tamble/音频`,
  DocumentDir: `${external}/Documents`,
  CameraDir: `${external}/DCIM/Camera`,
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
