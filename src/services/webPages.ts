import { Linking } from 'react-native';
import { module } from '@/platform/module';
import { AppConfig } from './AppConfig';
import { navigate } from './navigation';
import { quietly } from './quietly';

const tool = module('RNTool');

const openOutside = (url: string): void => quietly(Linking.openURL(url));

export const toKeFu = (): void => navigate('WebView', { url: AppConfig.KefuUrl, title: '客服' });
export const toPrivacy = (): void => openOutside(AppConfig.PrivacyUrl);
export const toUserAgreement = (): void => openOutside(AppConfig.UserAgreementUrl);

/** Opens the URL in another app; returns false if there is none for it. */
export async function toApp(url: string): Promise<boolean> {
  try {
    if (!(await Linking.canOpenURL(url))) return false;
    await Linking.openURL(url);
    return true;
  } catch {
    return false;
  }
}

export function openBrowser(url: string): void {
  if (tool?.openBrowser) quietly(tool.openBrowser(url));
  else openOutside(url);
}

/** Opens a page in a window of its own, outside the app's navigation. */
export function openWebView(url: string, title = ''): void {
  if (tool?.openWebView) quietly(tool.openWebView(url, title));
  else openBrowser(url);
}

export const openPrivacyPolicy = (): void => openWebView(AppConfig.PrivacyUrl, '隐私政策');
export const openUserAgreement = (): void => openWebView(AppConfig.UserAgreementUrl, '用户协议');
