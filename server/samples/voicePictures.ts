/*
 * Builds a lookup from fixed image paths to drawn pictures. Preset faces and other pictures are
 * both brought into pairs of name and picture, then joined into one record under a common folder.
 * A path outside the record gives `undefined`.
 */
import { picture } from '../pictures/picture.ts';
import { faceOf } from './voices.ts';

/**
 * Face numbers run from 80 to 89, clear of the catalogue in `voices.ts`, which ends at 58. The
 * case-sensitive prefix test keeps "Female" from counting as male.
 */
const presetFaces = [
  'Female_Young_General_162',
  'Female_Young_Character_3',
  'Female_Young_Sport_3',
  'Female_Young_Character_45',
  'Female_Young_Assistant_15',
  'Male_Young_Character_62',
  'Male_Young_General_123',
  'Male_Prime_Recitation_3',
  'Male_Young_General_98',
  'Male_Young_General_104',
].map((name, index) => [`voice/${name}`, faceOf(80 + index, name.startsWith('Male'))]);

/**
 * The keys become file names. `lines` packs several hints into one string, separated by `|`.
 */
const others = {
  not_found_zhubo: picture('voiceNotFound'),
  thanks: picture('thanks'),
  voiceprint_top: picture('voiceBanner', {
    text: '听声识人',
    note: '刷到好听的配音，一键找到同款',
  }),
  voiceprint_bottom: picture('voiceHints', {
    text: '三步找到同款声音',
    lines:
      '复制短视频链接，或选择一个音视频文件|点击「开始识别声音」，稍等片刻|试听匹配到的主播，选中即可配音',
  }),
  ai_search_top: picture('voiceBanner', {
    text: 'AI 找主播',
    note: '说说你的脚本，帮你挑合适的声音',
  }),
  ai_search_bottom: picture('voiceHints', {
    text: '可以这样描述',
    lines: '温柔的女声，用来读情感文案|低沉有磁性的男声，做影视解说|直接粘贴一段脚本也可以',
  }),
};

/** Pictures that the dubbing expects at fixed paths. */
export const voicePictures: Record<string, string | undefined> = Object.fromEntries(
  [...presetFaces, ...Object.entries(others)].map(([name, drawn]) => [
    `/tamble/imgs/peiyin/${name}.png`,
    drawn,
  ]),
);
