/*
 * Builds the configuration of the screen that turns media into text, and the notice for a failed
 * transcription. Tabs, platforms and languages are each generated from a compact table, whose
 * order is the order of the resulting list. The configuration is fixed when the module loads,
 * while `failNotice` creates a new notice for each reason.
 */
import { picture } from '../pictures/picture.ts';
import { openPage } from './tools.ts';

/**
 * `more` is spread last, so it can replace the defaults; the `float` tab swaps the null tag for a
 * badge this way. The kind 'link' gives the type 'link_to_text'.
 */
const tab = (kind: string, text: string, note: string, more: object = {}) => ({
  tab_type: `${kind}_to_text`,
  is_open: true,
  tab_active_image: picture('tab', { text, note, on: '1' }),
  tab_normal_image: picture('tab', { text, note }),
  tab_tag: null,
  ...more,
});

const platforms = {
  qiantan: '浅滩',
  zhiyuan: '纸鸢',
  mailang: '麦浪',
  wanfeng: '晚风',
  shiguang: '拾光',
  xiaoyuan: '小院',
};
/**
 * The last entry stands for other apps and has no scheme to open, hence null.
 */
const platform_list = [
  ...Object.entries(platforms).map(([scheme, text]) => ({
    icon: picture('tool', { text }),
    url_scheme: `${scheme}://`,
  })),
  { icon: picture('tool', { text: '其他' }), url_scheme: null },
];

const languages = {
  zh: '普通话',
  en: '英语',
  yue: '粤语',
  ja: '日语',
  ko: '韩语',
  fr: '法语',
  de: '德语',
  es: '西班牙语',
};

export const textParseConfiguration = {
  tab_info_list: [
    tab('link', '链接转文字', '粘贴即可提取'),
    tab('video', '视频转文字', '相册里的视频'),
    tab('audio', '音频转文字', '录音与播客'),
    tab('image', '图片转文字', '截图与照片'),
    tab('float', '录屏转文字', '边播放边记录', {
      tab_tag: picture('badge', { text: '新' }),
      extra: { platform_list },
    }),
    tab('file', '文件转文字', '手机里的文件'),
    tab('screen_record', '录屏', ''),
  ],
  source_lan_list: Object.entries(languages).map(([lan, name]) => ({ lan, name })),
  tip_tool_list: [
    { item_type: 'credits', dp_actions: openPage('CreditsCenter') },
    {
      item_type: 'image',
      image_url: picture('tip', { text: '转文字教程' }),
      width: 131,
      height: 36,
      dp_actions: openPage('HelpCenter'),
    },
  ],
};

/**
 * Headings carry no line badge, so that only the real suggestions keep one.
 */
const heading = (text: string) => ({
  type: 'text',
  text,
  notice_style: 'section_title',
  skip_line_badge: true,
});

/**
 * `reason` is shown to the user as it is, so pass a readable sentence. Only the two suggestions
 * leave out `skip_line_badge`; the reason and the closing remark set it like the headings. That
 * remark says the credits have been returned, so the caller must have done so.
 */
export const failNotice = (reason: string) => ({
  info_type: 'notice',
  title: '转写失败',
  notice_list: [
    heading('失败的原因'),
    { type: 'text', text: reason, skip_line_badge: true },
    heading('可以这样试试'),
    { type: 'text', text: '确认素材里有清晰的人声，并选对素材语言' },
    { type: 'text', text: '链接失效时，先把视频保存到相册，再用「视频转文字」' },
    { type: 'text', text: '本次消耗的积分已经退回', notice_style: 'muted', skip_line_badge: true },
  ],
});
