/*
 * Tells an account whether it is bound to a WeChat contact, and pages through the videos tied to
 * that contact. Both handlers resolve the caller first and read the rest from that account's
 * contact.
 */
import { caller } from '../host/accounts.ts';
import type { Routes } from '../host/routes.ts';
import { bindCodeOf, contactOf } from '../host/wechat.ts';
import { mediaAddress } from '../media/make.ts';
import { wechatVideos } from '../samples/wechatVideos.ts';

export default {
  '/api/wechat-video-channel/auth-info': (params) => {
    const account = caller(params);
    const { isBound, name } = contactOf(account);
    return {
      is_available: true,
      bind_info: {
        bind_status: isBound ? 1 : 0,
        bind_code: bindCodeOf(account),
        user_wx_nickname: isBound ? name : null,
      },
      wechat_info: { wechat_id: 'tamble_helper', wechat_icon: mediaAddress('open/qrcode.jpg') },
    };
  },
  '/api/wechat-video-channel/record/list': (params) => {
    const { posts } = contactOf(caller(params));
    // A missing, zero or unreadable page falls back to 1, and such a page size to 20.
    return wechatVideos(posts, Number(params.page) || 1, Number(params.page_size) || 20);
  },
} satisfies Routes;
