/*
 * Builds the notice that takes the place of a result when a link can't be extracted. The caller's
 * reason comes first among the possible causes, followed by fixed advice and a button.
 */
import { address } from '../host/address.ts';
import { openPage } from '../samples/tools.ts';

const title = (text: string) => ({
  type: 'text',
  text,
  notice_style: 'section_title',
  skip_line_badge: true,
});

/** Explains why a link has no result, and what the user can do. */
export const failure = (reason: string) => ({
  info_type: 'notice',
  title: '提取失败',
  source_list: null,
  notice_list: [
    title('可能的原因'),
    { type: 'text', text: reason },
    { type: 'text', text: '作品设置了<color value="#FF5621">私密</color>或仅好友可见' },
    title('可以这样试试'),
    { type: 'text', text: '在原平台打开作品，确认能看到后重新复制链接' },
    { type: 'text', text: '点击输入框旁的线路按钮，换一条线路再提取' },
    {
      type: 'text',
      text: '仍然失败时，请把链接发给客服',
      notice_style: 'muted',
      skip_line_badge: true,
    },
    { type: 'button', text: '查看支持的平台', dp_actions: openPage('PlatformSupport') },
  ],
});

/**
 * Sent along with a failure when the page needs a login, and points to a page on this server.
 */
export const sniffable = {
  is_can_sniff: true,
  url: `${address}/sites/post`,
};
