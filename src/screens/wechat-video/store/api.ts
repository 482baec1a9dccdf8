import { request } from '@/services/request';
import type { WechatVideoRecord } from './record';

export interface WechatVideoAuthInfo {
  /** The bind code can be used. */
  is_available?: boolean;
  /** A status of 1 is bound. */
  bind_info?: { bind_status?: number; bind_code?: string; user_wx_nickname?: string };
  /** The service's own WeChat account; its icon is a QR code. */
  wechat_info?: { wechat_id?: string; wechat_icon?: string };
}

/** Newest first. */
export interface WechatVideoListPage {
  list?: readonly WechatVideoRecord[];
  has_more?: boolean;
}

export const fetchWechatVideoAuthInfo = () =>
  request<WechatVideoAuthInfo>({ api: '/api/wechat-video-channel/auth-info' });

export const fetchWechatVideoList = (requestParams: { page: number; page_size: number }) =>
  request<WechatVideoListPage>({ api: '/api/wechat-video-channel/record/list', requestParams });
