import type { VideoFpsItem } from '../../model/parseResult';

const slowCodecs = ['vp9', 'av1', 'vp8'];

export const hintFor = (list: VideoFpsItem[]): string =>
  list.some(({ video_codec = '' }) => slowCodecs.includes(video_codec.toLowerCase()))
    ? '带“较慢”提示的清晰度在 iPhone 保存到相册时需要转码，耗时会明显更长，想更快优先选默认推荐档'
    : '海外平台等源建议开启合并音视频，确保声音完整';

/** Whether a notice warns of a quality, recommends it, or does neither. */
export function toneOf(notice: string): 'bad' | 'good' | 'neutral' {
  if (notice.includes('较慢')) return 'bad';
  return notice.includes('更快') || notice.includes('推荐') ? 'good' : 'neutral';
}
