import { mediaAddress } from '../media/make.ts';
import { picture } from '../pictures/picture.ts';
import { topics } from './authors.ts';
import { clips } from './clips.ts';
import { openPage, tool, toolsOf } from './tools.ts';
import { voices } from './voices.ts';

export const hints = ['去水印', '视频转文字', '批量提取', 'AI配音'];

const heat = (rank: number) => `${(9.8 - rank * 0.7).toFixed(1)}万`;
const hotTools = ['VideoToolsRemoveVideoWatermark', 'TextParseLink', 'Peiyin', 'VideoToolsMerge'];

const materials = topics.map(({ clip }) => ({
  title: clips[clip].title,
  source_url: mediaAddress(`open/${clip}-480.mp4`),
  image_url: mediaAddress(`open/${clip}.jpg`),
  media_type: 'video',
  duration: clips[clip].seconds,
}));

export const searchPage = {
  search_recommend: { source_list: hotTools.map(tool) },
  hot_tools: {
    image: picture('heading', { text: '工具热榜' }),
    source_list: hotTools.map((page, i) => ({ ...tool(page), hot_count_str: heat(i) })),
  },
  hot_zhubo: {
    image: picture('heading', { text: '主播热榜' }),
    source_list: voices
      .slice(0, 10)
      .map(({ voice_info }, i) => ({ voice_info, hot_count_str: heat(i) })),
  },
  hot_source: {
    image: picture('heading', { text: '素材热榜' }),
    source_list: materials.map(({ title, image_url }, i) => ({
      title,
      source_url: image_url,
      user_name: '素材库',
      user_head: picture('avatar', { text: '素' }),
      hot_count_str: heat(i),
      dp_actions: openPage('MediaSourceLib'),
    })),
  },
};

const everything = {
  tools: () =>
    (['video', 'image', 'audio', 'text'] as const).flatMap(toolsOf).map((item) => ({
      name: item.title,
      item: { ...item, des: `打开${item.title}`, image: '' },
    })),
  peiyin: () =>
    voices.map(({ voice_info }) => ({
      name: voice_info.voice_name + voice_info.voice_des,
      item: { voice_info, is_have_demo: true },
    })),
  source: () => materials.map((item) => ({ name: item.title, item })),
};

/** What holds the words, and a few others to look at. */
export function search(words: string, kind: string) {
  const known = Object.hasOwn(everything, kind) ? (kind as keyof typeof everything) : 'tools';
  const entries = everything[known]();
  const found = entries.filter(({ name }) => name.includes(words.trim()));
  const others = entries.filter((entry) => !found.includes(entry)).slice(0, 4);
  return {
    source_list: { source_list: found.map(({ item }) => item) },
    recommend_info: others.map(({ item }) => item),
  };
}
