/*
 * Describes the landing pages of picture, video and audio tools and turns a description into the
 * response the app shows. A tool's entry supplies texts, a pair of effects and optionally its own
 * clips; the lookup function combines them with picture requests for the title, the buttons and
 * the comparisons before and after. The style options are also exported with their filters, but
 * only their names and looks go into the response.
 */
import type { ClipName } from '../../scenes/clips.ts';
import type { Look } from '../pictures/entrance.ts';
import { picture } from '../pictures/picture.ts';

interface Entrance {
  name: string;
  note: string;
  button: string;
  tip: string;
  /** Effects for the examples before and after using the tool. */
  looks: [before: Look, after: Look];
  /**
   * Each clip becomes one comparison, so the audio tools, which list only the radio clip, show a
   * single one. Without a list, three default scenes are used.
   */
  clips?: ClipName[];
}

/**
 * The three presets are spread first in an entry, so that fields written after them win: the mix
 * cut replaces the general video tip with its limit of 2 to 9 videos.
 */
const photo = { button: '选择图片', tip: '支持 JPG、PNG 等格式，清晰的图片效果更好' };
const video = { button: '选择视频', tip: '支持 MP4、MOV 等常见视频格式' };
const audio = { button: '选择音频', tip: '支持 MP3、M4A、WAV 等常见音频格式' };

/**
 * The keys are the tool ids that callers pass in and have to match them exactly.
 */
const entrances: Record<string, Entrance> = {
  image_tools_triple_cover: {
    ...photo,
    name: '三联封面',
    note: '一张图变三张封面，主页更整齐',
    looks: ['plain', 'three'],
  },
  image_tools_nine_cut: {
    ...photo,
    name: '九宫格切图',
    note: '一张图切成九张，发圈更出彩',
    looks: ['plain', 'nine'],
  },
  image_tools_ai_image_erase: {
    ...photo,
    name: 'AI 擦除文字',
    note: '自动识别图中文字，一键擦除',
    looks: ['marked', 'watermark'],
  },
  image_tools_erase_watermark: {
    ...photo,
    name: '图片去水印',
    note: '涂一涂，水印和杂物都不见',
    looks: ['marked', 'plain'],
  },
  image_tools_koutu: {
    ...photo,
    name: '智能抠图',
    note: '留下主体，背景变透明',
    looks: ['plain', 'cutOut'],
    clips: ['kitten', 'coffee', 'pottery'],
  },
  image_tools_enhancement: {
    ...photo,
    name: '画质增强',
    note: '模糊照片变清晰，尺寸放大一倍',
    looks: ['blurred', 'plain'],
  },
  image_tools_stylistic_shifts: {
    ...photo,
    name: '风格转换',
    note: '给照片换一种画风',
    looks: ['plain', 'grey'],
  },
  video_tools_storyboard: {
    ...video,
    name: '视频分镜',
    note: '自己定切点，拆出每一个镜头',
    looks: ['plain', 'shots'],
  },
  video_tools_ai_storyboard: {
    ...video,
    name: 'AI视频分镜',
    note: '按转场、场景或时长自动拆分',
    looks: ['plain', 'shots'],
  },
  video_tools_mix_cut: {
    ...video,
    name: '视频混剪',
    note: '多段素材，一键混成新视频',
    tip: '请选择 2 至 9 段视频',
    looks: ['plain', 'shots'],
  },
  video_tools_remove_subtitle: {
    ...video,
    name: '视频去字幕',
    note: '框住字幕，还原干净画面',
    looks: ['plain', 'subtitle'],
  },
  video_tools_remove_video_watermark: {
    ...video,
    name: '视频去水印',
    note: '自动识别水印，也可手动框选',
    looks: ['marked', 'watermark'],
  },
  video_tools_export_subtitle: {
    ...video,
    name: '音视频导出字幕',
    note: '识别视频里的话，存成字幕文件',
    looks: ['plain', 'captioned'],
  },
  audio_tools_voice_separation: {
    ...audio,
    name: '人声分离',
    note: '一段音频，分出人声和伴奏',
    looks: ['plain', 'separation'],
    clips: ['radio'],
  },
  audio_tools_denoise: {
    ...audio,
    name: '声音降噪',
    note: '去掉风声和底噪，人声更清楚',
    looks: ['plain', 'denoising'],
    clips: ['radio'],
  },
};

/** Options of the style transfer, with the filter that simulates each style. */
export const pictureStyles = [
  { style_id: 'mono', style_name: '黑白胶片', look: 'grey', filter: 'hue=s=0' },
  { style_id: 'soft', style_name: '柔光', look: 'blurred', filter: 'gblur=sigma=3' },
  { style_id: 'vivid', style_name: '鲜艳', look: 'plain', filter: 'hue=s=1.8' },
];

/** Returns the pictures of a tool's landing page, or undefined if it has none. */
export function entranceOf(toolId: string) {
  // A plain index would also find inherited names such as "constructor", so only the table's own
  // keys count.
  if (!Object.hasOwn(entrances, toolId)) return undefined;
  const {
    name,
    note,
    button,
    tip,
    looks,
    clips = ['lake', 'harbour', 'camping'],
  } = entrances[toolId]!;
  // The samples show the lake for each style, so that only the effect differs between them.
  const styles = pictureStyles.map(({ style_id, style_name, look }) => ({
    style_id,
    style_name,
    style_image: picture('example', { clip: 'lake', look }),
  }));
  // Both pictures of a pair use the same clip and differ only in the effect. For
  // image_tools_koutu, the first pair is the kitten as plain and then as cutOut. The thumbnails
  // also come in two states, with on set to "1" for the selected one. The style list goes out only
  // for the style transfer; other tools get null there.
  return {
    image_background: picture('entranceGround'),
    image_title: picture('entranceTitle', { text: name, note }),
    image_tip: picture('entranceTip', { text: tip }),
    image_button: picture('button', { text: button }),
    image_compose: clips.map((clip) => ({
      old_image: picture('example', { clip, look: looks[0] }),
      new_image: picture('example', { clip, look: looks[1] }),
      image_default: picture('exampleThumbnail', { clip }),
      image_selected: picture('exampleThumbnail', { clip, on: '1' }),
    })),
    image_result_title: picture('entranceTitle', {
      text: '处理完成',
      note: '左右拖动，对比前后效果',
    }),
    image_result_button: picture('button', { text: '保存到相册' }),
    style_compose: toolId === 'image_tools_stylistic_shifts' ? styles : null,
  };
}
