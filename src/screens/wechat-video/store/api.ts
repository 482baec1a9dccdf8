import { request } from '@/services/request';
import type { WechatVideoRecord } from './record';

export interface WechatVideoAuthInfo {
  /** Whether the bind code is valid. */
  is_available?: boolean;
  /** A `bind_status` of 1 means bound. */
  bind_info?: { bind_status?: number; bind_code?: string; user_wx_nickname?: string };
  /** The service's own WeChat account. The icon is its QR code. */
  wechat_info?: { wechat_id?: string; wechat_icon?: string };
}

/** Sorted from newest to oldest. */
export interface WechatVideoListPage {
  list?: readonly WechatVideoRecord[];
  has_more?: boolean;
}

export const fetchWechatVideoAuthInfo = () =>
  request<WechatVideoAuthInfo>({ api: '/api/wechat-video-channel/auth-info' });

export const fetchWechatVideoList = (requestParams: { page: number; page_size: number }) =>
  request<WechatVideoListPage>({
    api: '/api/wechat-video-channel/record/list',
    requestParams,
    texts: ['title'],
  });
