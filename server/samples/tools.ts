import { picture } from '../pictures/picture.ts';
import type { SymbolName } from '../pictures/symbols.ts';

/** `target` is the name of a screen, optionally followed by its `tool_id`. */
type Row = [target: string, title: string, symbol: SymbolName, description: string];

/** All tools of the app, grouped by the type of their input. */
const rows = {
  link: [
    ['SourceParseSingle', '单链接提取', 'link', '粘贴链接，无水印保存'],
    ['SourceParseBatch', '批量提取', 'layers', '一次提取五十条'],
    ['SourceParseProfile', '主页提取', 'profile', '保存作者的全部作品'],
    ['SourceParseSniff', '网页嗅探', 'globe', '发现网页里的素材'],
    ['SourceParseWechatVideo', '视频号', 'forward', '转发即可保存'],
    ['SourceParseQuickFloat', '悬浮下载', 'float', '复制后点悬浮球'],
    ['Download', '下载管理', 'folder', '查看进度与记录'],
    ['MediaSourceLib', '热门素材库', 'picture', '视频、配乐和文案'],
  ],
  text: [
    ['TextParseLink text_parse_link_to_text', '链接转文字', 'linkText', '一条链接变文案'],
    ['TextParseVideo text_parse_video_to_text', '视频转文字', 'videoText', '提取视频里的台词'],
    ['TextParseAudio text_parse_audio_to_text', '音频转文字', 'soundText', '录音与播客成稿'],
    ['TextParseImage text_parse_image_to_text', '图片转文字', 'scanText', '识别截图与照片'],
    ['TextParseFloat text_parse_float_to_text', '录屏转文字', 'record', '边播放边记录'],
    ['TextParseFile text_parse_file_to_text', '文件转文字', 'file', '手机里的音视频'],
    ['Prompt', '提词器', 'prompter', '拍摄不再忘词'],
    ['PromptList', '台词本', 'scripts', '管理提词器的台词'],
    ['PromptSearch', '台词搜索', 'search', '查找提词器的台词'],
    ['MediaExportSubtitle', '导出字幕', 'subtitles', '音视频导出字幕'],
    ['TextCreateCheckDisableWord', '违禁词检测', 'forbidden', '发布前查一遍'],
    ['TextCreateFakeOriginal', 'AI智能原创', 'pen', '一键改写文案'],
  ],
  ai: [
    ['AiChat', '媒体处理助手', 'robot', '说一句，AI替你剪'],
    ['TextCreateAIStyle text_create_script', '脚本生成', 'clapper', '从选题到口播稿'],
    ['TextCreateAIStyle text_create_title', '标题生成', 'headline', '让人想点开的标题'],
    ['TextCreateAIStyle text_create_note', '种草笔记', 'note', '写好一篇分享'],
    ['TextCreateAIStyle text_create_summary', '内容总结', 'summary', '长文提炼要点'],
    ['TextCreateAiImageProduct', 'AI产品图文', 'bag', '一张图生成带货图文'],
    ['TextCreateAiImageTushengwanwu', '图生万物', 'cube', '照片变出新花样'],
    ['TextCreateAiImageYijuhuagaitu', '一句话改图', 'wish', '怎么改，说了算'],
    ['TextCreateAiImageBaokuanfengmian', '爆款封面', 'flame', '做一张吸睛封面'],
    ['TextCreateAiImageDuibiao', '对标图文', 'target', '照着好作品来创作'],
    ['TextCreateAiImageJimengqushuiyin', '即梦去水印', 'moon', '保存干净的原图'],
    ['TextCreateAiImageDoubaoqushuiyin', '豆包去水印', 'broom', '保存无痕的生成图'],
  ],
  video: [
    ['VideoToolsReduceWeight', '视频降重', 'wand', '多种处理一次完成'],
    ['VideoToolsRemoveVideoWatermark', '视频去水印', 'dropOff', 'AI 视频消除水印'],
    ['VideoToolsRemoveSubtitle', '视频去字幕', 'captionOff', 'AI 视频消除字幕'],
    ['VideoToolsCompression', '视频压缩', 'shrink', '体积更小，依然清晰'],
    ['VideoToolsEdit', '裁切画面', 'crop', '裁剪掉多余的边'],
    ['VideoToolsCroppingDuration', '裁切时长', 'scissors', '剪辑出想要的一段'],
    ['VideoToolsVideoToAudio', '提取音频', 'music', '留下视频的声音'],
    ['VideoToolsVideoSpeed', '视频变速', 'gauge', '快放与慢放'],
    ['VideoToolsUpend', '视频倒放', 'rewind', '让时间倒流'],
    ['VideoToolsRotate', '视频旋转', 'rotate', '横屏竖屏转过来'],
    ['VideoToolsVideoMirror', '视频镜像', 'mirror', '左右上下翻转'],
    ['VideoToolsRemoveOriginalSound', '去除原声', 'mute', '一键静音'],
    ['VideoToolsTrimIntroOutro', '去片头片尾', 'endsOff', '自动识别首尾'],
    ['VideoToolsDeduplicate', '去除重复帧', 'twins', '删掉静止的画面'],
    ['VideoToolsStabilize', '视频防抖', 'steady', '手持也能很稳'],
    ['VideoToolsCoverModify', '修改封面', 'cover', '换上最好看的一帧'],
    ['VideoToolsFormatConvert', '格式转换', 'videoCycle', '常见视频格式互转'],
    ['VideoToolsVideoToGif', '视频转GIF', 'gif', '做成动图表情包'],
    ['VideoToolsLivePhoto', 'Live Photo', 'live', '视频转 Live Photo'],
    ['VideoToolsExportImage', '导出图片', 'snapshot', '截取高清画面'],
    ['VideoToolsKeyFrame', '提取视频帧', 'film', '按间隔抽帧'],
    ['VideoToolsMD5', '修改MD5', 'hash', '视频不变，指纹变'],
    ['VideoToolsStoryboard', '视频分镜', 'split', '手动切成多个镜头'],
    ['VideoToolsAiStoryboard', 'AI视频分镜', 'smartSplit', '自动拆分镜头'],
  ],
  effect: [
    ['VideoToolsMerge', '视频拼接', 'join', '多段合成一条'],
    ['VideoToolsMixCut', '视频混剪', 'shuffle', '素材重新组合'],
    ['VideoToolsTransition', '视频转场', 'transition', '衔接更自然'],
    ['VideoToolsSubtitle', '添加字幕', 'caption', '逐句配上文字'],
    ['VideoToolsAddWm', '视频加水印', 'stamp', '给作品署名'],
    ['VideoToolsVideoFilter', '视频滤镜', 'filter', '一键换氛围'],
    ['VideoToolsColorAdjust', '视频色彩调节', 'sliders', '调色与明暗'],
    ['VideoToolsBorder', '视频添加边框', 'border', '给画面加个框'],
    ['VideoToolsCanvas', '调整画布', 'canvas', '改比例，加背景'],
    ['VideoToolsMosaic', '视频马赛克', 'mosaic', '给隐私打码'],
    ['VideoToolsMultiGrid', '多格视频', 'quarters', '多个画面同屏'],
    ['VideoToolsInPicture', '画中画', 'inset', '叠加一个小窗'],
    ['VideoToolsKeyframeAnimation', '关键帧动画', 'keyframe', '让画面推拉摇移'],
    ['VideoToolsFreezeFrame', '视频定格', 'pause', '停在精彩一刻'],
    ['VideoToolsIntroOutro', '添加片头片尾', 'ends', '开场收尾更完整'],
    ['VideoToolsPreviewPrepend', '预告前置', 'star', '把高光放到开头'],
    ['VideoToolsProgressBar', '视频进度条', 'progress', '看到哪里一目了然'],
    ['VideoToolsTextAnimation', '文字动画', 'flyingText', '让文字动起来'],
  ],
  image: [
    ['ImageToolsWatermarkRemove', '图片去水印', 'eraser', '图片擦除水印'],
    ['ImageToolsKoutu', '智能抠图', 'cutOut', '一键去掉背景'],
    ['ImageToolsEnhancement image_tools_enhancement', '画质增强', 'sharp', '模糊照片变清晰'],
    ['ImageToolsEnhancement image_tools_stylistic_shifts', '风格转换', 'palette', '给照片换种画风'],
    ['ImageToolsAiImageErase', 'AI 擦除文字', 'textOff', '文字消失不留痕'],
    ['ImageTranslate', '图片翻译', 'translate', '保留排版换语言'],
    ['ImageToolsImageClipping', '裁切图片', 'pictureCrop', '裁剪与旋转'],
    ['ImageToolsCompress', '图片压缩', 'pictureShrink', '省空间，好发送'],
    ['ImageToolsPhotoFilter', '图片滤镜', 'contrast', '滤镜与调色'],
    ['ImageToolsMosaic', '图片马赛克', 'pictureMosaic', '涂抹即可打码'],
    ['ImageToolsFormatConvert', '图片转格式', 'pictureCycle', '常见图片格式互转'],
    ['ImageToolsSplice', '图片拼接', 'stack', '拼成一张长图'],
    ['ImageToolsGridFixed', '图片拼图', 'layout', '套用现成的布局'],
    ['ImageGrid', '自由拼图', 'collage', '想怎么摆就怎么摆'],
    ['ImageToolsNineCut', '九宫格切图', 'nine', '一张切成九张'],
    ['ImageToolsTripleCover', '三联封面', 'three', '让主页连成一片'],
    ['ImageToolsGif', '图片转GIF', 'burst', '连拍变动图'],
    ['ImageToolsToVideo', '图片转视频', 'slideshow', '相册配乐成片'],
    ['ImageToolsExif', '图片EXIF信息', 'info', '查看并清除拍摄信息'],
    ['ImageToolsMD5', '修改MD5', 'fingerprint', '图片不变，指纹变'],
  ],
  audio: [
    ['Peiyin', '配音', 'microphone', 'AI配音，文字变声音'],
    ['DubbingAnchor', '主播选择', 'voices', '挑一位配音主播'],
    ['DubbingRecognize', '声纹识别', 'voiceprint', '找到同款声音'],
    ['AudioToolsVoiceSeparation', '人声分离', 'fork', '人声伴奏分开存'],
    ['AudioToolsDenoise', '声音降噪', 'headphones', '音频降噪，去杂音'],
    ['AudioToolsClipping', '音频裁剪', 'soundTrim', '截一段做铃声'],
    ['AudioToolsFormatConversion', '音频转格式', 'soundCycle', '常见音频格式互转'],
    ['AudioToolsVideoChange', '音频变声', 'mask', '换个声音说话'],
    ['AudioToolsAddBgm', '音频混音', 'faders', '给人声添加配乐'],
    ['AudioToolsConcatenate', '音频拼接', 'soundJoin', '多段连成一段'],
    ['AudioToolsSegment', '音频分割', 'soundSplit', '一段切成多段'],
    ['AudioToolsVideoModify', '音量调节', 'volume', '放大或调低声音'],
  ],
} satisfies Record<string, Row[]>;

export type ToolKind = keyof typeof rows;

const tags: Record<string, string | undefined> = {
  VideoToolsReduceWeight: '热门',
  ImageToolsWatermarkRemove: '热门',
  TextParseLink: '热门',
  AiChat: '新品',
  TextCreateAiImageTushengwanwu: '新品',
};

export const openPage = (page: string, more: object = {}) => [
  { type: 'page', value: { page, ...more } },
];

/** In this order, adjacent tiles in a grid of four columns have different colours. */
const TONES = [0, 1, 3, 4, 2, 5, 6];

/** Each of these screens serves several tools, selected by `tool_id`. */
const SHARED_PAGES = ['TextCreateAIStyle', 'ImageToolsEnhancement'];

const ownActions: Record<string, ReturnType<typeof openPage> | undefined> = {
  // That screen has no picker, so open it from a landing page that selects the video.
  MediaExportSubtitle: openPage('ToolLaunch', {
    toolId: 'video_tools_export_subtitle',
    targetRoute: 'MediaExportSubtitle',
    mediaType: 'Videos',
    paramName: 'mediaPath',
  }),
  // Continues to the dubbing after choosing a voice, instead of returning to Home.
  DubbingAnchor: openPage('DubbingAnchor', { navigateToDubbing: true }),
};

export const allTools = Object.entries(rows).flatMap(([kind, list], zone) =>
  (list as Row[]).map(([target, title, symbol, des], index) => {
    const [page = '', tool_id] = target.split(' ');
    const look = { symbol, tone: `${TONES[(index + zone * 3) % TONES.length]}` };
    return {
      kind,
      title,
      des,
      look,
      item_id: SHARED_PAGES.includes(page) ? tool_id! : page,
      icon: picture('symbol', look),
      tag: tags[page] ? picture('cornerTag', { text: tags[page] }) : null,
      actions: ownActions[page] ?? openPage(page, tool_id ? { tool_id } : {}),
    };
  }),
);

export const toolsOf = (kind: ToolKind) => allTools.filter((tool) => tool.kind === kind);

export function tool(id: string) {
  const found = allTools.find(({ item_id }) => item_id === id);
  if (!found) throw new Error(`There is no tool ${id}`);
  return found;
}

export const toolsAfterDownload = (kind: string) =>
  toolsOf(kind === 'audio' || kind === 'image' ? kind : 'video').slice(0, 7);
