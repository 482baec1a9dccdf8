/*
 * Lists the tabs, AI tools and choices offered on the result screen, and derives types from them
 * where possible.
 */
import type { AiTaskType } from './api';

/**
 * `ResultTab` is taken from these keys, so a new tab starts here and then needs a condition in
 * `primaryTypes`.
 */
export const TAB_LABELS = {
  original_text: '原文',
  srt: '字幕',
  spokesperson: '发言人',
  ai: 'AI工具',
};

export type ResultTab = keyof typeof TAB_LABELS;

export type AiToolKey =
  'rewrite' | 'guide' | 'summary' | 'mind_map' | 'translation' | 'speech_summary';

/**
 * The screen's keys and the server's types differ in one name: 'mind_map' becomes 'mindmap', the
 * others pass unchanged.
 */
export const mapAiTabKeyToTaskType = (key: AiToolKey): AiTaskType =>
  key === 'mind_map' ? 'mindmap' : key;

/**
 * Preferences store a position in this list, and their default of 2 is 1.0x. Inserting a slower
 * speed would shift it.
 */
export const speedLevelList = [
  { label: '0.5x', value: 0.5, icon: 'speed_05' },
  { label: '0.75', value: 0.75, icon: 'speed_075' },
  { label: '1.0x', value: 1, icon: 'speed_10' },
  { label: '1.25x', value: 1.25, icon: 'speed_125' },
  { label: '1.5x', value: 1.5, icon: 'speed_15' },
  { label: '2.0x', value: 2, icon: 'speed_20' },
] as const;

/**
 * The default font size, 16, is the second entry.
 */
export const fontSizeList = [
  { label: '小号', value: 12 },
  { label: '正常', value: 16 },
  { label: '大号', value: 18 },
  { label: '特大', value: 20 },
];

export const langList = [
  { label: '中文', value: 'zh' },
  { label: '英文', value: 'en' },
  { label: '日语', value: 'jp' },
  { label: '泰语', value: 'th' },
  { label: '韩语', value: 'ko' },
  { label: '法语', value: 'fr' },
  { label: '德语', value: 'de' },
  { label: '俄语', value: 'ru' },
];
