/*
 * Assembles the configuration of the extraction page: its tabs with their guides, the choice of
 * lines and the tips. Guides are plain objects built once on import from picture requests and a
 * lesson video, then passed to the tab builder. Several tabs hold the same guide objects, so
 * changing one of them at run time would show in each of those tabs. The other clients are
 * described in one list, from which their tabs are generated.
 */
import { address } from '../host/address.ts';
import { mediaAddress } from '../media/make.ts';
import { picture } from '../pictures/picture.ts';
import { openPage } from './tools.ts';

/**
 * An array, since it stands in for a whole list of actions wherever a button or picture opens the
 * site.
 */
export const officialSite = [
  { type: 'webview', value: { url: `${address}/pages/home`, title: '官网' } },
];

/**
 * Goes into the same guide lists as the step pictures, but carries a video and its cover instead
 * of an image address.
 */
const lesson = {
  video_url: mediaAddress('open/lesson-480.mp4'),
  video_cover_image_url: mediaAddress('open/lesson.jpg'),
};
/**
 * The lines travel as one string, for example 从官网安装插件|打开作品页面|点击图标保存, so a line must not contain a
 * bar itself.
 */
const steps = (title: string, ...lines: string[]) => ({
  image_url: picture('steps', { text: title, lines: lines.join('|') }),
});

/**
 * Shared by the tabs for single links, batches, profiles and web pages, so its wording has to suit
 * all four.
 */
const guide = {
  info_type: 'gonglue',
  title: '提取攻略',
  column_list: [
    {
      title: '短视频',
      tag_image: picture('badge', { text: '常用' }),
      gonglue_list: [{ image_url: picture('copyGuide') }],
      button: {
        image_url: picture('button', { text: '全部支持的平台' }),
        dp_actions: openPage('PlatformSupport'),
      },
    },
    {
      title: '图文笔记',
      gonglue_list: [
        steps('保存整组图片', '点右上角「分享」', '选择「复制链接」', '提取后点「全部保存」'),
      ],
    },
    {
      title: '作者主页',
      gonglue_list: [
        steps('提取整个主页', '打开作者主页', '点「···」并复制链接', '粘贴到「主页提取」'),
      ],
    },
  ],
};

const supported = {
  info_type: 'support_platforms',
  title: '支持平台',
  image_url: picture('platforms'),
  button_list: [],
};

/**
 * Used in the single link tab only. The last item is a picture that acts as a button, with its
 * actions beside it rather than in a button field.
 */
const notes = {
  info_type: 'gonglue_plugin',
  title: '插件版',
  column_list: [
    {
      title: '插件端',
      gonglue_list: [
        lesson,
        steps('安装插件', '在电脑浏览器打开官网', '点击「安装插件」', '打开作品页即可批量保存'),
        { image_url: picture('button', { text: '打开官网' }), image_dp_actions: officialSite },
      ],
    },
  ],
};

/**
 * The tutorial passes its pictures by name in the extra field instead of in columns, so it doesn't
 * follow the layout of the other guides.
 */
const wechatTabs = [
  {
    info_type: 'gonglue',
    title: '绑定教程',
    extra: {
      forbid_notice_image: picture('wechatNotice'),
      step1_image: picture('wechatStep1'),
      step2_image: picture('wechatStep2'),
      step3_image: picture('wechatStep3'),
      video_guide_info: lesson,
    },
  },
  { info_type: 'wechat_video_channel_download', title: '提取记录' },
];

/** Other clients of the service, with their guides. */
export const channels = [
  {
    type: 'web',
    title: '网页端',
    note: '电脑也能用',
    guide: [steps('使用网页端', '电脑浏览器打开官网', '用登录口令登录', '粘贴链接开始提取')],
  },
  {
    type: 'plugin',
    title: '插件端',
    note: '浏览器插件',
    guide: [lesson, steps('使用插件', '从官网安装插件', '打开作品页面', '点击图标保存')],
  },
  {
    type: 'desktop',
    title: '电脑端',
    note: '批量更快',
    guide: [lesson, steps('使用电脑端', '从官网下载安装包', '用手机扫码登录', '批量粘贴链接')],
  },
  {
    type: 'miniprogram',
    title: '小程序端',
    note: '随开随用',
    guide: [steps('使用小程序', '在微信里搜索小程序', '授权登录', '粘贴链接提取')],
  },
];

/**
 * Wraps a client's guide in a single column, which repeats the title of the tab, and adds a button
 * to the official site.
 */
const channelGuide = ({ title, guide }: (typeof channels)[number]) => ({
  info_type: 'gonglue',
  title,
  column_list: [
    {
      title,
      gonglue_list: guide,
      button: { image_url: picture('button', { text: '打开官网' }), dp_actions: officialSite },
    },
  ],
});

/**
 * The type is only the suffix: "batch" becomes source_parse_batch. Settings specific to one tab go
 * into the extra object, which is empty unless given.
 */
function tab(
  type: string,
  text: string,
  note: string,
  sub_tab_info_list: object[],
  extra: object = {},
  tag = '',
) {
  // The two tab images differ only in the on parameter. A badge is requested only for a tag with
  // text, as the profile tab has.
  return {
    tab_type: `source_parse_${type}`,
    is_open: true,
    tab_active_image: picture('tab', { text, note, on: '1' }),
    tab_normal_image: picture('tab', { text, note }),
    tab_tag: tag && picture('badge', { text: tag }),
    sub_tab_info_list,
    extra,
  };
}

/**
 * Both lines share the size, and the second is grey. The texts are inserted as they are, which
 * lets the first line of the single link tip carry its own colour tag.
 */
const tip = (first: string, second: string) =>
  `<size value="11">${first}\n<color value="#868686">${second}</color></size>`;

/**
 * The tabs of the other clients follow the six written out here, so a client added to the list
 * above gets its tab without a change here. The {limit} in the batch tip is left in the text as a
 * placeholder, next to the count of 50.
 */
export const extractionConfiguration = {
  tab_info_list: [
    tab('single', '单链接提取', '视频·图集·音频', [guide, notes, supported], {
      empty_tip_rich: tip(
        '支持：全网 <color value="#2388FF">热门平台</color> 的作品链接',
        '粘贴整段分享文字即可，不必删去多余的字',
      ),
    }),
    tab('batch', '批量提取', '一次多个链接', [guide, supported], {
      once_parse_limit_count: 50,
      empty_tip_rich: tip('一次最多支持{limit}个链接', '每行一个，也可以从文件导入'),
    }),
    tab(
      'profile',
      '主页提取',
      '作者全部作品',
      [guide, supported],
      { empty_tip_rich: tip('粘贴作者主页的链接', '作品较多时会分页加载') },
      '热门',
    ),
    tab('sniff', '网页嗅探', '发现网页素材', [guide]),
    tab('wechat_video', '视频号', '转发即可保存', wechatTabs),
    tab('quick_float', '悬浮下载', '复制后点悬浮球', [], {
      banner_image_url: picture('banner', { text: '悬浮下载', note: '不用切换应用，点一下就保存' }),
      banner_width: 343,
      banner_height: 96,
    }),
    ...channels.map((channel) =>
      tab(channel.type, channel.title, channel.note, [channelGuide(channel)]),
    ),
  ],
  line_node_list: [
    {
      line_node_type: 'auto',
      line_node_name: '智能线路',
      image_url: picture('card', { text: '智能线路', note: '自动选择，适合大多数链接' }),
    },
    {
      line_node_type: 'backup',
      line_node_name: '备用线路',
      image_url: picture('card', { text: '备用线路', note: '智能线路失败时再试' }),
    },
    {
      line_node_type: 'overseas',
      line_node_name: '海外线路',
      image_url: picture('card', { text: '海外线路', note: '提取海外平台更稳定' }),
    },
  ],
};

export const tips = [
  { item_type: 'credits', image_url: '', dp_actions: openPage('CreditsCenter') },
  {
    item_type: 'image',
    image_url: picture('tip', { text: '提取教程' }),
    width: 131,
    height: 36,
    dp_actions: openPage('HelpCenter'),
  },
];
