import { caller } from '../host/accounts.ts';
import type { Routes } from '../host/routes.ts';
import { picture } from '../pictures/picture.ts';
import { wechatVideos } from '../samples/wechatVideos.ts';

export default {
  '/api/wechat-video-channel/auth-info': (params) => {
    const { user_code, nick_name } = caller(params);
    return {
      is_available: true,
      bind_info: { bind_status: 1, bind_code: user_code, user_wx_nickname: nick_name },
      wechat_info: { wechat_id: 'tamble_helper', wechat_icon: picture('avatar', { text: '棠' }) },
    };
  },
  '/api/wechat-video-channel/record/list': (params) => {
    caller(params);
    return wechatVideos(Number(params.page) || 1, Number(params.page_size) || 20);
  },
} satisfies Routes;
