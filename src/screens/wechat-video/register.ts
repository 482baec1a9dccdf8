/*
 * Registers the page under its tab key, with its module imported only when first rendered.
 */
import { lazy } from 'react';
import { offerTabPage } from '@/services/tabPages';

export function register(): void {
  offerTabPage(
    'source_parse_wechat_video',
    lazy(() => import('./WechatVideoContent')),
  );
}
