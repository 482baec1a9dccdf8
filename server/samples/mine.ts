/*
 * Builds the data of the personal screen and of the screen about other platforms. Both consist of
 * drawn pictures paired with actions, most of which come from `openPage`. The two are linked by
 * position: an entry of the first passes its index as `tab`, and the second lists its tabs in the
 * order of `platforms`.
 */
import { address } from '../host/address.ts';
import { picture } from '../pictures/picture.ts';
import { channels, officialSite } from './extraction.ts';
import { openPage } from './tools.ts';

/**
 * `more` is merged into the action's parameters. Without a tag the field stays an empty string and
 * no badge is drawn.
 */
const entry = (name: string, page: string, more: object = {}, tag = '') => ({
  image: picture('mineTool', { text: name }),
  tag: tag && picture('badge', { text: tag }),
  actions: openPage(page, more),
});

export const mine = {
  tool_list: [
    entry('积分中心', 'CreditsCenter', {}, '签到'),
    entry('下载管理', 'Download'),
    entry('我的声音', 'DubbingAnchor', { cateType: 'clone' }),
    entry('提词器', 'Prompt'),
  ],
  platform_section: {
    bg_image: picture('platformSection', { text: '多端同步，随处可用' }),
    actions: openPage('PlatformSupport'),
    item_list: ['小程序', '网页端', '插件端', '电脑端'].map((text, tab) => ({
      image: picture('platformEntry', { text }),
      tag: null,
      actions: openPage('PlatformSupport', { tab }),
    })),
  },
  banner_list: [
    {
      image: picture('mineBanner', { text: '访问官网', note: '电脑上批量提取更快' }),
      actions: officialSite,
    },
    {
      image: picture('mineBanner', { text: '新手教程', note: '三分钟学会提取' }),
      actions: [
        { type: 'webview', value: { url: `${address}/pages/tutorial`, title: '新手教程' } },
      ],
    },
  ],
};

/**
 * Order that the app expects if there are four tabs: the second is the web, followed by the plugin
 * and the desktop client.
 */
const platforms = [...channels.slice(-1), ...channels.slice(0, -1)];

/**
 * Spreading `guide` creates a new list, so the appended button does not end up in the shared
 * `channels`.
 */
export const platformSupport = {
  tab_info_list: platforms.map(({ type, title, note, guide }) => ({
    tab_type: type,
    tab_normal_image: picture('tab', { text: title, note }),
    tab_active_image: picture('tab', { text: title, note, on: '1' }),
    tab_tag: '',
    content_list: [
      ...guide,
      { image_url: picture('button', { text: '打开官网' }), image_dp_actions: officialSite },
    ],
  })),
};
