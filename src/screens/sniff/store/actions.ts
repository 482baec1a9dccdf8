import { shareText } from '@/media';
import type { SniffMediaItem } from '@/platform/contracts/RNWebViewSniffer';
import {
  DownloadStore,
  type DownloadTaskOptions,
  type DownloadTaskStore,
} from '@/screens/download';
import { buildPlugins } from '@/screens/source-parse';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { withoutLogins } from '@/services/webAddresses';
import { SniffController } from './SniffController';

function downloadOptions(item: SniffMediaItem, index: number): DownloadTaskOptions[] {
  const { source_url: uri, media_type: type, format } = item;
  // A playlist is saved as MP4.
  const saveFormat = format === 'm3u8' ? 'mp4' : format;
  // The format is needed because many playlist URLs have no extension.
  const title = `${index + 1}-${withoutLogins(uri)}`;
  const common = { title, uri, format, saveFormat, plugins: buildPlugins() };
  if (type === 'audio') return [{ ...common, type, saveTo: 'document' }];
  if (type !== 'video' && type !== 'image') return [];
  return [{ ...common, type, poster: uri, saveTo: 'album' }];
}

/** Returns the started tasks, or none if access to the album was denied. */
export async function didDownloadButtonClicked(
  items: SniffMediaItem[],
): Promise<DownloadTaskStore[]> {
  if (!items.length) showToast('没有选择任何下载项');
  try {
    return (await DownloadStore.shared().createTasks(items.flatMap(downloadOptions))) ?? [];
  } catch (error) {
    reportFailure(error, '下载失败，请重试');
    return [];
  }
}

export function didShareButtonClicked(items: SniffMediaItem[]): void {
  if (!items.length) return void showToast('没有选择任何分享项');
  const text = withoutLogins(items.map((item) => item.source_url).join('\n'));
  shareText({ title: '分享嗅探结果', text }).catch((error) => reportFailure(error, '分享失败'));
}

export const openFeedback = (problem: string): void =>
  navigate('Feedback', {
    initialContent: `【网页嗅探】当前页面：${withoutLogins(SniffController.shared().url)}\n${problem}`,
  });
