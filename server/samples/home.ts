import { mediaAddress } from '../media/make.ts';
import { picture } from '../pictures/picture.ts';
import { topics } from './authors.ts';
import { cases } from './cases.ts';
import { clips } from './clips.ts';
import { openPage, tool, toolsOf } from './tools.ts';
import { voices } from './voices.ts';

const zone = (zone_type: string, title: string, item_list: object[], extra?: object) => ({
  zone_type,
  title,
  title_tag_image: '',
  title_tip_image: '',
  item_list,
  ...(extra && { extra }),
});

const lead = (title: string, des: string, page: string) => ({
  image: picture('poster', { text: title, note: des }),
  icon: picture('avatar', { text: title }),
  icon_title: '大家在用',
  title,
  des,
  actions: openPage(page),
});

const panel = (title: string, item_list: object[]) => ({
  background_image: picture('panel', { text: title }),
  title_image: picture('heading', { text: title }),
  item_list,
});

const pictureZone = (title: string, is_big: boolean, page: string) => ({
  title,
  is_big,
  item_list: topics.map(({ clip }) => ({
    image: `${mediaAddress(`open/${clip}.jpg`)}#width=1080&height=1920`,
    title: clips[clip].title,
    actions: openPage(page),
  })),
});

export const voiceZone = zone('peiyin', '配音工具', [tool('Peiyin'), ...toolsOf('audio')], {
  voice_list: voices.slice(0, 9),
});

const topCard = {
  left_card: panel('今日推荐', [
    lead('链接提取', '粘贴链接，一键保存', 'SourceParseSingle'),
    lead('视频降重', '八种处理一次完成', 'VideoToolsReduceWeight'),
    lead('AI配音', '上百种声音任你选', 'Peiyin'),
  ]),
  right_top_card: panel('热门功能', [
    lead('链接转文字', '视频变文案', 'TextParseLink'),
    lead('图片去水印', '干净无痕', 'ImageToolsWatermarkRemove'),
    lead('提词器', '拍摄不忘词', 'Prompt'),
    lead('批量提取', '一次五十条', 'SourceParseBatch'),
  ]),
  right_bottom_card: {
    image: picture('banner', { text: '素材库', note: '每天更新' }),
    actions: openPage('MediaSourceLib'),
  },
};

const banner = (text: string, note: string, page: string) => ({
  image: picture('banner', { text, note }),
  actions: openPage(page),
});

const tiles = ['SourceParseProfile', 'TextParseVideo', 'VideoToolsMerge', 'ImageToolsKoutu'];

export const recommendation = {
  top_card: topCard,
  recommend_left_carousel_visual: 'default',
  recommend_tools: tiles.map(tool).map(({ title, actions }) => ({
    image: picture('tile', { text: title }),
    actions,
  })),
  default_favorite_tools: [
    'SourceParseSingle',
    'TextParseLink',
    'VideoToolsRemoveVideoWatermark',
    'VideoToolsVideoToAudio',
    'ImageToolsCompress',
  ].map(tool),
  banner_list: [
    banner('电脑端上线', '批量提取更快', 'DeepLinkPagePlatformSupport'),
    banner('每日签到', '连续七天领积分', 'CreditsCenter'),
  ],
  hot_picks: [pictureZone('热门玩法', true, 'VideoToolsReduceWeight')],
  tool_zone_list: [
    zone('text', '文案工具', toolsOf('text')),
    zone('video', '视频工具', toolsOf('video')),
    zone('image', '图片工具', toolsOf('image')),
    voiceZone,
  ],
};

export const aiTools = [
  zone(
    'ai',
    'AI创作',
    toolsOf('text').filter(({ item_id }) => /^(TextCreate|AiChat|Peiyin)/.test(item_id)),
  ),
  zone(
    'ai-image',
    'AI修图',
    ['ImageToolsWatermarkRemove', 'ImageToolsKoutu', 'ImageToolsAiImageErase'].map(tool),
  ),
];

export const voiceHome = {
  top_card: topCard,
  peiyin_zone: voiceZone,
  zhubo_zone_list: [
    pictureZone('解说主播', false, 'Peiyin'),
    pictureZone('情感主播', false, 'Peiyin'),
  ],
  peiyin_zone_case: {
    title: '配音案例',
    tag_list: [picture('badge', { text: '精选' })],
    item_list: cases.slice(0, 4),
  },
};
