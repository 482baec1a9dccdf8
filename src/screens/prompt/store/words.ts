/** The server uses both numbers and strings. */
export type PromptId = string | number;

export interface PromptWord {
  /** Only missing for the tutorial. */
  word_id?: PromptId;
  title?: string;
  content?: string;
  folder_id?: PromptId;
  is_favorite?: boolean;
  /** Unix time in seconds; 0 if unknown. */
  create_time?: number;
  update_time?: number;
  /** Whether this is the tutorial, which is never saved. */
  isDefault?: boolean;
  /** Changes that got no response, so the server may have one of them. */
  sent?: string[];
}

export interface PromptFolder {
  folder_id: PromptId;
  title?: string;
  is_favorite?: boolean;
  word_count?: number;
  create_time?: number;
  update_time?: number;
}

export type PromptEntry = PromptWord | PromptFolder;

export interface PromptLists {
  word_list?: PromptWord[];
  folder_list?: PromptFolder[];
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    'prompt-data': PromptLists;
  }
}

declare module '@/services/routes' {
  interface Routes {
    /** Without `word`, a new one is created with the given text and folder. */
    PromptEdit: { word?: PromptWord; text?: string; folderId?: PromptId } | undefined;
    PromptFolder: { folderId?: PromptId; folderName?: string } | undefined;
  }
}

export const PromptTabType = { All: 0, Word: 1, Folder: 2, Favorite: 3 } as const;
export type PromptTabType = (typeof PromptTabType)[keyof typeof PromptTabType];

export const isWord = (entry: PromptEntry): entry is PromptWord =>
  'word_id' in entry || 'isDefault' in entry;

export const normalise = <Entry extends PromptEntry>(entry: Entry): Entry => ({
  ...entry,
  is_favorite: !!entry.is_favorite,
  create_time: Number(entry.create_time) || 0,
  update_time: Number(entry.update_time) || 0,
});

/** Merges by id. Later versions of a word replace earlier ones. */
export function mergeWordsById(first: PromptWord[], second: PromptWord[]): PromptWord[] {
  const words = [...first, ...second].filter(({ word_id }) => word_id);
  return [...new Map(words.map((word) => [word.word_id, word])).values()];
}

export const newestFirst = <Entry extends PromptEntry>(entries: Entry[]): Entry[] =>
  [...entries].sort((a, b) => (Number(b.create_time) || 0) - (Number(a.create_time) || 0));

const CHARS_PER_MINUTE = 200;

export function formatPromptReadingTime(text = ''): string {
  const seconds = Math.round((text.length * 60) / CHARS_PER_MINUTE);
  const minutes = Math.floor(seconds / 60);
  return `${minutes ? `${minutes}分` : ''}${seconds % 60}秒`;
}

export const makeDefaultWord = (): PromptWord => ({
  title: '提词器使用教程示例',
  content: [
    '你好，欢迎使用提词器！下面用一分钟带你快速上手。',
    '第一步：点击右上角的“+”新建台词，用视频的主题做标题。',
    '第二步：输入或粘贴台词并保存，它就会出现在列表里。',
    '第三步：根据拍摄场景，点击台词上的“悬浮窗提词”或“拍摄提词”。',
    '第四步：在提词器里调整字号、滚动速度和背景透明度。',
    '正式录制前先把台词通读一遍，效果会更自然。',
  ].join('\n'),
  create_time: Date.now() / 1000,
  update_time: Date.now() / 1000,
  isDefault: true,
});

export const keyOfEntry = (entry: PromptEntry): string =>
  isWord(entry) ? `word ${entry.word_id}` : `folder ${entry.folder_id}`;
