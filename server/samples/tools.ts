import { picture } from '../pictures/picture.ts';

/** The pages of the app's tools, by what they work on. */
const pages = {
  video: {
    VideoToolsReduceWeight: '视频降重',
    VideoToolsRemoveVideoWatermark: '去水印',
    VideoToolsRemoveSubtitle: '去字幕',
    VideoToolsCompression: '视频压缩',
    VideoToolsEdit: '视频裁剪',
    VideoToolsCroppingDuration: '时长截取',
    VideoToolsMerge: '视频拼接',
    VideoToolsVideoSpeed: '视频变速',
    VideoToolsVideoToGif: '视频转GIF',
    VideoToolsVideoToAudio: '提取音频',
    VideoToolsAddWm: '添加水印',
    VideoToolsSubtitle: '添加字幕',
    VideoToolsCoverModify: '修改封面',
    VideoToolsUpend: '视频倒放',
    VideoToolsRotate: '视频旋转',
    VideoToolsVideoMirror: '视频镜像',
    VideoToolsVideoFilter: '视频滤镜',
    VideoToolsColorAdjust: '画面调色',
    VideoToolsBorder: '视频边框',
    VideoToolsCanvas: '视频画布',
    VideoToolsMosaic: '视频打码',
    VideoToolsMultiGrid: '多宫格',
    VideoToolsInPicture: '画中画',
    VideoToolsTransition: '视频转场',
    VideoToolsKeyframeAnimation: '关键帧动画',
    VideoToolsKeyFrame: '抽帧',
    VideoToolsFreezeFrame: '画面定格',
    VideoToolsIntroOutro: '片头片尾',
    VideoToolsTrimIntroOutro: '去片头片尾',
    VideoToolsPreviewPrepend: '高光前置',
    VideoToolsDeduplicate: '去重复帧',
    VideoToolsProgressBar: '进度条',
    VideoToolsTextAnimation: '文字动画',
    VideoToolsStabilize: '视频防抖',
    VideoToolsRemoveOriginalSound: '视频静音',
    VideoToolsFormatConvert: '格式转换',
    VideoToolsExportImage: '导出图片',
    VideoToolsLivePhoto: '实况图片',
    VideoToolsStoryboard: '视频分镜',
    VideoToolsAiStoryboard: 'AI分镜',
    VideoToolsMixCut: '视频混剪',
    VideoToolsMD5: '修改MD5',
  },
  image: {
    ImageToolsWatermarkRemove: '图片去水印',
    ImageToolsKoutu: '智能抠图',
    ImageToolsAiImageErase: 'AI消除文字',
    ImageTranslate: '图片翻译',
    ImageToolsImageClipping: '图片裁剪',
    ImageToolsCompress: '图片压缩',
    ImageToolsPhotoFilter: '图片滤镜',
    ImageToolsMosaic: '图片打码',
    ImageToolsFormatConvert: '图片转格式',
    ImageToolsSplice: '图片拼接',
    ImageToolsGridFixed: '图片拼图',
    ImageToolsNineCut: '九宫格切图',
    ImageToolsTripleCover: '三联封面',
    ImageToolsGif: '图片转GIF',
    ImageToolsToVideo: '图片转视频',
    ImageToolsExif: 'EXIF信息',
    ImageToolsMD5: '图片改MD5',
  },
  audio: {
    AudioToolsVoiceSeparation: '人声分离',
    AudioToolsDenoise: '音频降噪',
    AudioToolsClipping: '音频裁剪',
    AudioToolsFormatConversion: '音频转格式',
    AudioToolsVideoChange: '音频变声',
    AudioToolsAddBgm: '添加配乐',
    AudioToolsConcatenate: '音频拼接',
    AudioToolsSegment: '音频分割',
    AudioToolsVideoModify: '音量调节',
  },
  text: {
    SourceParseSingle: '链接提取',
    SourceParseBatch: '批量提取',
    SourceParseProfile: '主页提取',
    TextParseLink: '链接转文字',
    TextParseVideo: '视频转文字',
    TextParseImage: '图片转文字',
    Peiyin: 'AI配音',
    Prompt: '提词器',
    TextCreateFakeOriginal: '文案仿写',
    TextCreateCheckDisableWord: '违禁词检测',
    AiChat: 'AI助手',
    TextCreateAiImageProduct: '商品图',
    TextCreateAiImageYijuhuagaitu: '一句话改图',
    TextCreateAiImageBaokuanfengmian: '爆款封面',
    MediaSourceLib: '素材库',
  },
} as const;

export type ToolKind = keyof typeof pages;

const hot = ['VideoToolsReduceWeight', 'ImageToolsWatermarkRemove', 'TextParseLink'];

export const openPage = (page: string, more: object = {}) => [
  { type: 'page', value: { page, ...more } },
];

const describe = ([page, title]: [string, string]) => ({
  item_id: page,
  title,
  icon: picture('tool', { text: title }),
  tag: hot.includes(page) ? picture('badge', { text: '热门' }) : '',
  actions: openPage(page),
});

export const toolsOf = (kind: ToolKind) => Object.entries(pages[kind]).map(describe);

export const tool = (page: string) =>
  describe([page, Object.assign({}, ...Object.values(pages))[page] ?? page]);

export const toolsAfterDownload = (kind: string) =>
  toolsOf(kind === 'audio' || kind === 'image' ? kind : 'video').slice(0, 7);
