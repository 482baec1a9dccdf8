import { request } from '../request';

export interface AppVersionInfo {
  /** Dotted versions. */
  latest_version: string;
  min_version: string;
  is_force_update: boolean;
  update_title: string;
  update_description: string;
  android_url: string;
}

export interface CommonConfig {
  common_info?: {
    is_show_splash?: boolean;
    /** Regular expression for copied texts that the app offers to extract. */
    source_parse_url_rule?: string;
    is_show_pc_auth_code_login?: boolean;
    is_show_app_scan_login?: boolean;
    is_show_credits_center_free_tab?: boolean;
  };
  app_version_info?: AppVersionInfo;
}

export interface OssInfo {
  aliyun: { bucket: string; region: string; endpoint: string };
  tencent: { bucket: string; region: string };
  cdn_domain: string;
}

export interface MainConfig {
  is_reviewing: boolean;
  oss_info: OssInfo;
  launch_images: string[];
}

export const fetchCommonConfig = () =>
  request<CommonConfig>({
    api: '/api/tamble/common/cc',
    texts: ['latest_version', 'min_version', 'update_title', 'update_description'],
  });
export const fetchMainConfig = () => request<Partial<MainConfig>>({ api: '/api/tamble/main/cc' });
/** The poster that is shown after the app's start. */
export const fetchFeatureRecommend = () =>
  request<{ recommend_detail?: object }>({ api: '/api/tamble/feature/recommend' });
export const fetchScanLoginConfig = () =>
  request<{ banner?: string; website?: string }>({ api: '/api/tamble/scan-login/config' });
