import { fileSystem } from '@/platform/fileSystem';
import { toHex } from '@/services/codec/hex';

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

/** The first bytes of each picture format, in hex. */
const IMAGE_SIGNATURES = {
  '.jpg': /^ffd8ff/,
  '.png': /^89504e47/,
  '.gif': /^47494638/,
  '.webp': /^52494646.{8}57454250/,
  '.bmp': /^424d/,
  '.tiff': /^(49492a00|4d4d002a)/,
  '.heic': /^.{8}66747970(686569|686576|6d696631)/,
  '.ico': /^00000100/,
};

async function detectImageFormat(uri: string): Promise<string | undefined> {
  const head = await fileSystem.readHead(uri, 12).catch(() => []);
  const hex = toHex(Uint8Array.from(head));
  return Object.entries(IMAGE_SIGNATURES).find(([, signature]) => signature.test(hex))?.[0];
}

export const IMAGE: InputKind = {
  type: 'image',
  prefix: 'temp_image',
  extensions: [...Object.keys(IMAGE_SIGNATURES), '.jpeg', '.tif', '.heif'],
  fallback: '.jpg',
  detect: detectImageFormat,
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
