/*
 * Composes the home page, the AI tools and the voice page from tools, voices and sample cases.
 * Small builders give zones, panels and cards their common shape, and the exported objects fill
 * them in once, on import. Names, icons and actions come from the tool definitions, so this code
 * adds mainly the selection, the order and the advertising texts. Two zones are built apart
 * because two pages share each of them.
 */
import type { ClipName } from '../../scenes/clips.ts';
import { picture } from '../pictures/picture.ts';
import type { SymbolName } from '../pictures/symbols.ts';
import { cases } from './cases.ts';
import { openPage, tool, toolsOf } from './tools.ts';
import { topicGroups, voices } from './voices.ts';

/**
 * The extra fields are spread last, so that a tag or tip image replaces the null set here. Zones
 * without one still carry both fields.
 */
const zone = (zone_type: string, title: string, item_list: object[], more: object = {}) => ({
  zone_type,
  title,
  item_list,
  title_tag_image: null,
  title_tip_image: null,
  ...more,
});
const tip = (text: string) => ({ title_tip_image: picture('zoneTip', { text }) });

/**
 * Ground and title get the same tone, so the two pictures match.
 */
const panel = (text: string, symbol: SymbolName, tone: string, item_list: object[]) => ({
  background_image: picture('cardGround', { tone }),
  title_image: picture('cardTitle', { text, symbol, tone }),
  item_list,
});

/**
 * Puts the slogan on the cover and the tool's own title and description below it. The user count
 * is a string in units of ten thousand: "86" reads 86万人在用.
 */
function feature(id: string, clip: ClipName, slogan: string, users: string) {
  const { title, des, icon, look, actions } = tool(id);
  const image = picture('tallCover', { clip, text: title, note: slogan, symbol: look.symbol });
  return { image, icon, icon_title: `${users}万人在用`, title, des, actions };
}

/**
 * Unlike a feature, the text on this cover is written for the occasion, while the tool's title is
 * given separately.
 */
function pick(id: string, clip: ClipName, text: string) {
  const { title, look, actions } = tool(id);
  return { image: picture('wideCover', { clip, text, symbol: look.symbol }), title, actions };
}

/**
 * Appears on the home page and the voice page. The tip counts all voices, but the list sent along
 * stops at nine.
 */
const voiceZone = zone('peiyin', '配音与音频', toolsOf('audio'), {
  ...tip(`${voices.length} 位主播任选`),
  extra: { voice_list: voices.slice(0, 9) },
});

/**
 * Shared by the home page and the list of AI tools, so both show the same tag and tools.
 */
const aiZone = zone('ai', 'AI创作', toolsOf('ai'), {
  title_tag_image: picture('pill', { text: '灵感加速', tone: '4' }),
});

/**
 * Tools are named by id and looked up in the order given, which is the order of the resulting
 * lists. Passing the lookup straight to map also hands it the index, so a second parameter added
 * to it would receive that number. In the recommended tiles, the look is spread after the title,
 * so a text field in a look would replace the title.
 */
export const recommendation = {
  top_card: {
    left_card: panel('今日推荐', 'star', '0', [
      feature('SourceParseSingle', 'beach', '喜欢的画面，原样留下', '86'),
      feature('VideoToolsReduceWeight', 'camping', '一条素材，剪出新意', '41'),
      feature('Peiyin', 'radio', '写好文案，就有好声音', '57'),
      feature('TextParseVideo', 'noodles', '边看边记，不如一键成稿', '33'),
    ]),
    right_top_card: panel(
      '热门功能',
      'flame',
      '1',
      [
        'TextParseLink',
        'ImageToolsWatermarkRemove',
        'Prompt',
        'SourceParseBatch',
        'VideoToolsRemoveSubtitle',
        'AiChat',
        'AudioToolsVoiceSeparation',
        'VideoToolsMixCut',
        'TextCreateCheckDisableWord',
      ].map(tool),
    ),
    right_bottom_card: {
      image: picture('cardPromotion', {
        text: '素材库',
        note: '每天都有新素材',
        tone: '4',
        clip: 'lake',
        second: 'kitten',
        symbol: 'folder',
      }),
      actions: openPage('MediaSourceLib'),
    },
  },
  recommend_left_carousel_visual: 'default',
  recommend_tools: [
    'SourceParseProfile',
    'VideoToolsRemoveVideoWatermark',
    'TextCreateAiImageBaokuanfengmian',
    'ImageToolsKoutu',
  ]
    .map(tool)
    .map(({ title, look, actions }) => ({
      image: picture('symbolTile', { text: title, ...look }),
      actions,
    })),
  default_favorite_tools: [
    'SourceParseSingle',
    'TextParseVideo',
    'VideoToolsVideoToAudio',
    'VideoToolsCompression',
    'VideoToolsMerge',
    'Peiyin',
    'ImageToolsNineCut',
    'VideoToolsMD5',
  ].map(tool),
  banner_list: [
    {
      image: picture('widePromotion', {
        text: '全网热门平台，一键提取',
        note: '视频、图集、音频都能存，看看支持哪些',
        tone: '0',
        clip: 'harbour',
        second: 'coffee',
        symbol: 'link',
      }),
      actions: openPage('DeepLinkPagePlatformSupport'),
    },
    {
      image: picture('halfPromotion', {
        text: '每日签到',
        note: '连签七天领积分',
        tone: '1',
        clip: 'noodles',
        second: 'beach',
        symbol: 'gift',
      }),
      actions: openPage('CreditsCenter'),
    },
    {
      image: picture('halfPromotion', {
        text: '新手指南',
        note: '三分钟就上手',
        tone: '3',
        clip: 'lesson',
        second: 'pottery',
        symbol: 'info',
      }),
      actions: openPage('HelpCenter'),
    },
  ],
  hot_picks: [
    {
      title: '热门玩法',
      is_big: true,
      item_list: [
        pick('VideoToolsVideoToGif', 'kitten', '把萌宠做成表情包'),
        pick('VideoToolsVideoFilter', 'tram', '一键调出电影感'),
        pick('ImageToolsNineCut', 'lake', '风景铺满九宫格'),
        pick('VideoToolsUpend', 'coffee', '让拉花倒着流'),
        pick('VideoToolsVideoSpeed', 'pottery', '十秒看完一只碗'),
        pick('ImageToolsToVideo', 'camping', '周末照片变短片'),
      ],
    },
  ],
  tool_zone_list: [
    zone('link', '素材提取', toolsOf('link'), tip('高清无水印')),
    zone('text', '文案与提词', toolsOf('text')),
    aiZone,
    zone('video', '视频处理', toolsOf('video')),
    zone('effect', '剪辑与特效', toolsOf('effect')),
    zone('image', '图片工具', toolsOf('image')),
    voiceZone,
  ],
};

/**
 * Starts with the shared zone and adds picture tools chosen by hand. This second zone passes no
 * extra fields, so its tag and tip images stay null.
 */
export const aiTools = [
  aiZone,
  zone(
    'ai-image',
    'AI修图',
    [
      'ImageToolsWatermarkRemove',
      'ImageToolsKoutu',
      'ImageToolsAiImageErase',
      'ImageTranslate',
    ].map(tool),
  ),
];

/**
 * The cases are split by position: the first five go to the card on top, and the four from index 5
 * to 8 to the list at the end, so none appears twice. Cards of voices open the dubbing page with
 * tab 0 and the chosen voice, the cloning card with tab 1 and no voice. Of the topic groups only
 * the first three are used, and each collects its voices by comparing their topic with the group's
 * id; a group that no voice matches would remain with an empty list.
 */
export const voiceHome = {
  top_card: {
    left_card: panel(
      '配音案例',
      'clapper',
      '4',
      cases.slice(0, 5).map((caseData) => ({
        image: picture('wideCover', { clip: caseData.clip }),
        icon: caseData.voice_info.voice_avatar,
        icon_title: caseData.voice_info.voice_name,
        title: caseData.title,
        des: caseData.des,
        actions: openPage('DubbingCasePreview', { caseData }),
      })),
    ),
    right_top_card: panel(
      '人气主播',
      'flame',
      '2',
      voices.slice(0, 9).map(({ voice_info }) => ({
        icon: voice_info.voice_avatar,
        title: voice_info.voice_name,
        des: voice_info.voice_des,
        actions: openPage('Peiyin', { voice_info, tab: 0 }),
      })),
    ),
    right_bottom_card: {
      image: picture('cardPromotion', {
        text: '声音克隆',
        note: '用自己的声音配',
        tone: '0',
        clip: 'radio',
        second: 'lesson',
        symbol: 'microphone',
      }),
      actions: openPage('Peiyin', { tab: 1 }),
    },
  },
  peiyin_zone: voiceZone,
  zhubo_zone_list: topicGroups.slice(0, 3).map(({ group_id, title }) => ({
    title,
    item_list: voices
      .filter(({ topic }) => topic === group_id)
      .map(({ voice_info }) => ({
        image: voice_info.voice_avatar,
        title: voice_info.voice_name,
        actions: openPage('Peiyin', { voice_info, tab: 0 }),
      })),
  })),
  peiyin_zone_case: {
    title: '大家都在配',
    tag_list: [picture('pill', { text: '本周精选', tone: '1' })],
    item_list: cases.slice(5, 9),
  },
};
