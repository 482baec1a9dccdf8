/*
 * Answers the app's requests for configuration at its start and on a few screens. Most values are
 * fixed; `isFrom` switches some of them for particular users, such as the update, the review state
 * and the poster. Links and the storage domain are built from the server's own address.
 */
import { isFrom } from '../host/accounts.ts';
import { address } from '../host/address.ts';
import { storage } from '../host/credentials.ts';
import type { Params, Routes } from '../host/routes.ts';
import { picture } from '../pictures/picture.ts';
import { poster } from '../samples/dialogs.ts';
import { isSplashOn } from '../web/splash.ts';

/** Reports the app's own version as the latest one, except to users who are to update. */
function version(params: Params) {
  // A forced update raises both versions, to 99.1.0 and 99.0.0. An ordinary update raises only the
  // latest one and leaves the minimum at 1.0.0, so it stays optional.
  const isForced = isFrom(params, 'forcedUpdate');
  // An empty version counts as missing and also becomes 1.0.0.
  const installed = String(params.binary_version || '1.0.0');
  return {
    latest_version: isForced || isFrom(params, 'update') ? '99.1.0' : installed,
    min_version: isForced ? '99.0.0' : '1.0.0',
    is_force_update: isForced,
    update_title: '',
    update_description: '1. 批量提取支持从文件导入\n2. 海外视频自动合并声音\n3. 修复已知问题',
    android_url: `${address}/pages/home`,
  };
}

export default {
  '/api/tamble/common/cc': (params) => ({
    common_info: {
      is_show_splash: isSplashOn(),
      source_parse_url_rule: 'https?://[^\\s]+',
      is_show_pc_auth_code_login: true,
      is_show_app_scan_login: true,
      is_show_credits_center_free_tab: true,
    },
    app_version_info: version(params),
  }),
  '/api/tamble/main/cc': (params) => ({
    is_reviewing: isFrom(params, 'reviewing'),
    oss_info: { ...storage, cdn_domain: address },
    launch_images: [],
  }),
  '/api/tamble/feature/recommend': (params) =>
    isFrom(params, 'poster') ? { recommend_detail: poster } : {},
  '/api/tamble/scan-login/config': () => ({
    banner: picture('banner', { text: '扫码登录', note: '电脑端、网页端与手机同步使用' }),
    website: `${address}/pages/home`,
  }),
} satisfies Routes;
