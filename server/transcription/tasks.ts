import { extract } from '../extraction/extract.ts';
import type { Params } from '../host/routes.ts';
import { TaskFailure } from '../host/taskResults.ts';
import { taskFamily } from '../host/tasks.ts';
import { transcribe } from './transcribe.ts';

const TITLES: Record<string, string> = {
  link: '链接转文字',
  video: '视频转文字',
  audio: '音频转文字',
  float: '录屏转文字',
};

interface Medium {
  video_url?: string;
  audio_url?: string;
  cover_url?: string;
  text?: string;
}

/**
 * Returns the URL of the same medium as a single, unguarded file, because the result's player sends
 * no headers.
 */
const asPlainFile = (url: string) =>
  url.replace('/guarded/', '/open/').replace('.hls/index.m3u8', '.mp4');

/** Returns the post of a link, with the URL of its first medium with sound. */
async function openLink(content: string) {
  // Ignores the outcome in the link, which has already been applied when the task was created.
  const source_info = await extract({ content: content.replace(/\/(slow|lost)\//, '/ok/') });
  const tabs = (source_info.info_list ?? []) as { source_list?: Medium[] | null }[];
  const media = tabs.flatMap(({ source_list }) => source_list ?? []);
  const first = (field: keyof Medium) => media.find((medium) => medium[field])?.[field];
  const cover_url = first('cover_url');
  const source_url = first('audio_url') ?? first('video_url');
  if (!source_url) throw new TaskFailure('这个链接里没有找到可以转写的声音');
  const caption = first('text')?.split('\n')[0];
  return {
    source_info,
    source_url: asPlainFile(source_url),
    cover_url: cover_url && asPlainFile(cover_url),
    ...(caption && { task_title: caption }),
  };
}

export const tasks = taskFamily({
  name: 'text-parse',
  title: ({ task_type }) => TITLES[task_type] ?? '转文字',
  price: 2,
  status: { queued: 1, running: 1, done: 2, failed: 3 },
  statusField: 'task_status',
  input(params: Params) {
    const task_type = String(params.task_type ?? 'link');
    return {
      task_type,
      task_title: String(params.task_title ?? TITLES[task_type]),
      source_url: String(params.source_url ?? params.content),
      source_duration: Number(params.source_duration ?? 0),
      // The subtitle export doesn't send this option, but needs subtitles.
      is_subtitle: Number(params.is_subtitle ?? 1),
      is_speaker_separate: Number(params.is_speaker_separate ?? 0),
    };
  },
  async work(input, files) {
    const link = input.task_type === 'link' ? await openLink(input.source_url) : undefined;
    const { seconds, lines, turns } = await transcribe(link?.source_url ?? input.source_url, files);
    return {
      ...link,
      source_duration: seconds,
      result_ori_text: turns.map(({ text }) => text).join('\n'),
      result_srt: input.is_subtitle ? lines : null,
      result_speaker_text: input.is_speaker_separate ? turns : null,
    };
  },
});
