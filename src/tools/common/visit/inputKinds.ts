import { detectExtension, IMAGE_EXTENSIONS } from '@/media';

/** How video, picture and sound tools handle their inputs. */
export interface InputKind {
  type: 'video' | 'image' | 'audio';
  /** Start of the name of a temporary copy. */
  prefix: string;
  /** Extensions that a temporary copy keeps; any other is replaced by `fallback`. */
  extensions: readonly string[];
  fallback: string;
  /** Detects the extension by the file's content, for URLs that have none or a wrong one. */
  detect?(uri: string): Promise<string | undefined>;
  texts: { missing: string; unreadable: string; noPermission: string };
}

export const VIDEO: InputKind = {
  type: 'video',
  prefix: 'temp_video',
  // biome-ignore format: a plain list
  extensions: [
    '.mp4', '.mov', '.avi', '.mkv', '.webm', '.3gp', '.wmv', '.flv', '.m4v',
    '.ts', '.mts', '.m2ts', '.vob', '.mpg', '.mpeg',
  ],
  fallback: '.mp4',
  texts: {
    missing: '请先选择视频',
    unreadable: '无法处理视频文件',
    noPermission: '需要相册权限才能选择视频',
  },
};

// biome-ignore format: a plain list
const SUPPORTED_AUDIO_EXTENSIONS = [
  '.mp3', '.aac', '.wav', '.flac', '.ogg', '.m4a', '.wma',
  '.opus', '.aiff', '.amr', '.ape', '.ac3', '.mp2',
];

export const AUDIO: InputKind = {
  type: 'audio',
  prefix: 'temp_audio',
  extensions: SUPPORTED_AUDIO_EXTENSIONS,
  fallback: '.mp3',
  // Uses the video texts for the permission, because the album only has sound in videos.
  texts: { ...VIDEO.texts, missing: '请先选择音频', unreadable: '无法处理音频文件' },
};

export const IMAGE: InputKind = {
  type: 'image',
  prefix: 'temp_image',
  extensions: [...IMAGE_EXTENSIONS, '.jpeg', '.tif', '.heif'],
  fallback: '.jpg',
  detect: (uri) => detectExtension(uri, 'image'),
  texts: {
    missing: '请先选择图片',
    unreadable: '无法处理图片文件',
    noPermission: '需要相册权限才能选择图片',
  },
};

/** The extension in a URL, or `fallback` if this kind of input does not support it. */
export function getFileExtension(uri: string, { extensions, fallback }: InputKind): string {
  const [found = ''] = /\.[a-z\d]+(?=\?|$)/.exec(uri.toLowerCase()) ?? [];
  return extensions.includes(found) ? found : fallback;
}
