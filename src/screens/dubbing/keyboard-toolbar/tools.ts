/*
 * Keeps the title and icon of the dubbing tools in one table and derives ordered lists of items
 * from it. `listOf` turns keys into items, so the order of a list comes from its key array and not
 * from the table. The lists are built once, when the module loads.
 */
import type { IconKey } from '@/theme/pictures';

/**
 * `as const` keeps the keys and titles literal, while `satisfies` checks the icon names without
 * widening the table.
 */
const tools = {
  partial_try: ['局部试听', 'dubbing_1'],
  insert_pause: ['插入停顿', 'dubbing_2'],
  paragraph_pause: ['段落停顿', 'dubbing_3'],
  speed: ['局部变速', 'dubbing_4'],
  alias: ['文本别名', 'dubbing_5'],
  correct: ['多音字', 'dubbing_6'],
  rhoticity: ['儿化音', 'dubbing_7'],
  number: ['数字读音', 'dubbing_8'],
  synonym: ['近义词', 'dubbing_9'],
  insert_sound_effect: ['插入音效', 'dubbing_10'],
  background_music_setting: ['背景音乐', 'dubbing_11'],
  sensitive_word: ['敏感词', 'dubbing_12'],
  voice_setting: ['声音设置', 'dubbing_13'],
  recognize: ['听声识人', 'dubbing_14'],
  clone: ['声音克隆', 'dubbing_15'],
  case: ['配音样例', 'dubbing_16'],
  volume: ['局部音量', 'dubbing_18'],
  partial_intonation: ['局部语调', 'dubbing_19'],
  sentence: ['原创改写', 'dubbing_20'],
  web: ['网页版', 'dubbing_23'],
  sound_effect_alias: ['音效别名', 'dubbing_24'],
} as const satisfies Record<string, [title: string, icon: IconKey]>;

type ListedKey = keyof typeof tools;
/** The last three belong to the toolbar's own buttons. */
export type ToolKey = ListedKey | 'cursor_try' | 'insert_last_pause' | 'func';

export interface DubbingFuncItem {
  type: ListedKey;
  title: string;
  icon: IconKey;
}

const listOf = (keys: ListedKey[]): DubbingFuncItem[] =>
  keys.map((type) => ({ type, title: tools[type][0], icon: tools[type][1] }));

export const tuningFuncList = listOf([
  'partial_try',
  'insert_pause',
  'paragraph_pause',
  'correct',
  'number',
  'rhoticity',
  'insert_sound_effect',
  'volume',
  'speed',
  'partial_intonation',
  'alias',
  'sound_effect_alias',
  'synonym',
  'sentence',
]);

export const dubbingFuncList = listOf([
  'voice_setting',
  'background_music_setting',
  'sensitive_word',
  'correct',
  'sentence',
  'recognize',
  'clone',
  'case',
  'web',
]);

/**
 * `correct` and `sentence` are in both lists. The filter drops their tuning copies, so 9 + 14 - 2
 * = 21 items remain, each type once.
 */
export const toolBarFuncList = [
  ...dubbingFuncList,
  ...tuningFuncList.filter(({ type }) => !dubbingFuncList.some((other) => other.type === type)),
];
