import { mediaAddress } from '../media/make.ts';
import { picture } from '../pictures/picture.ts';

const rows: [id: string, name: string, des: string, isMale?: true][] = [
  ['yunxi', '云溪', '温柔知性，适合情感文案'],
  ['dazhuang', '大壮', '憨厚接地气，适合美食探店', true],
  ['zhixia', '知夏', '清亮活泼，适合好物分享'],
  ['lubai', '陆白', '沉稳磁性，适合影视解说', true],
  ['xiaotang', '小棠', '甜美自然，适合日常记录'],
  ['laozhou', '老周', '醇厚有故事，适合历史讲述', true],
];

const emotions = Object.entries({ calm: '平静', happy: '开心', gentle: '温柔', sad: '伤感' }).map(
  ([emotion_id, emotion_title]) => ({
    emotion_id,
    emotion_title,
    emotion_icon: picture('avatar', { text: emotion_title }),
    demo_url: mediaAddress('open/radio.mp3'),
  }),
);

/** Entries of voice lists. */
export const voices = rows.map(([voice_id, voice_name, voice_des, isMale], at) => ({
  isMale,
  demo_url: mediaAddress('open/radio.mp3'),
  voice_info: {
    voice_id,
    voice_name,
    voice_des,
    voice_type: 'peiyin',
    voice_avatar: picture('avatar', { text: voice_name }),
    voice_head_tag_icon: '',
    tag_list: [],
    emotion_list: at % 2 ? [] : emotions,
    support_srt: at % 3 < 2,
    support_narration_mode: !!isMale,
    sample_rate_list: [{ rate: 24000 }, ...(at % 4 < 3 ? [{ rate: 48000 }] : [])],
  },
}));
