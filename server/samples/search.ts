/*
 * Provides the content of the search screen and answers searches over tools, voices and materials.
 * The lists are put together once, when the module loads, from the samples of the other modules.
 * For searching, each item is paired with a string of words, so `search` can treat all kinds alike
 * and return the items unchanged.
 */
import { picture } from '../pictures/picture.ts';
import { cases } from './cases.ts';
import { entrance, materials } from './library.ts';
import { allTools, tool } from './tools.ts';
import { voices, wordsOf } from './voices.ts';

export const hints = ['去水印', '转文字', '批量提取', 'AI配音', '提词器'];

/**
 * Counts depend only on the position: 98.0, then 98 / 2^0.7 = 60.3, down to 22.9 for the eighth.
 * The entries are copied, so the shared tools and voices do not receive the count.
 */
const ranking = (text: string, entries: object[]) => ({
  image: picture('rankingTitle', { text, note: '按近七天的使用次数排序' }),
  source_list: entries.map((entry, index) => ({
    ...entry,
    hot_count_str: `${(98 / (index + 1) ** 0.7).toFixed(1)}万`,
  })),
});

/**
 * The position also selects the voice that is shown as the owner, so there must be at least as
 * many voices as rows.
 */
const hotCollections = [
  ['nature', '山川湖海空镜合集，旅行视频一剪就出片'],
  ['music', '不抢人声的背景音乐，口播也能用'],
  ['openings', '前三秒留住观众的十四种开头'],
  ['food', '看饿了：美食与慢生活特写'],
  ['city', '城市入夜以后的光与影'],
] as const;

/**
 * `tool` throws for an unknown id, so a misspelt name here stops the module from loading.
 */
export const searchPage = {
  search_recommend: {
    source_list: [
      'VideoToolsRemoveVideoWatermark',
      'VideoToolsVideoToAudio',
      'Prompt',
      'ImageToolsKoutu',
      'AudioToolsVoiceSeparation',
      'AiChat',
    ].map(tool),
  },
  hot_tools: ranking(
    '工具热榜',
    [
      'SourceParseSingle',
      'TextParseLink',
      'VideoToolsReduceWeight',
      'Peiyin',
      'ImageToolsWatermarkRemove',
      'VideoToolsMerge',
      'VideoToolsCompression',
      'VideoToolsMD5',
    ].map(tool),
  ),
  hot_zhubo: ranking('主播热榜', voices.slice(0, 8)),
  hot_source: ranking(
    '素材热榜',
    hotCollections.map(([cid, title], index) => ({
      title,
      source_url: entrance(cid).cover_url,
      dp_actions: entrance(cid).dp_actions,
      user_name: `${voices[index]!.voice_info.voice_name}的素材铺`,
      user_head: voices[index]!.voice_info.voice_avatar,
    })),
  ),
};

/**
 * Several words for audio let any of them find both music and effects.
 */
const kindWords: Record<string, string> = { video: '视频', image: '图片', audio: '音乐 音频 音效' };

/**
 * `words` is only matched against, `item` is what the result contains. The demo check compares
 * object identity, so a case must refer to the voice's own `voice_info`, not to a copy.
 */
const everything = {
  tools: allTools.map((item) => ({ words: `${item.title} ${item.des}`, item })),
  peiyin: voices.map((voice) => ({
    words: wordsOf(voice),
    item: {
      ...voice,
      is_have_demo: cases.some(({ voice_info }) => voice_info === voice.voice_info),
    },
  })),
  source: materials.map((item) => ({
    words: `${item.title} ${kindWords[item.media_type]}`,
    item: { ...item, image_url: item.cover_url },
  })),
};

/** Returns the items that contain the keyword, followed by a few others. */
export function search(keyword: string, kind: string) {
  // Unknown kinds fall back to tools. `hasOwn` keeps inherited names such as 'toString' from
  // counting as known.
  const known = Object.hasOwn(everything, kind) ? (kind as keyof typeof everything) : 'tools';
  const entries: { words: string; item: object }[] = everything[known];
  // An empty or blank keyword is contained in every string, so it finds all entries and leaves no
  // others to recommend.
  const found = entries.filter(({ words }) =>
    words.toLowerCase().includes(keyword.trim().toLowerCase()),
  );
  // The first six entries that did not match. If nothing matches, these are the first six of the
  // kind.
  const others = entries.filter((entry) => !found.includes(entry)).slice(0, 6);
  return {
    source_list: { source_list: found.map(({ item }) => item) },
    recommend_info: others.map(({ item }) => item),
  };
}
