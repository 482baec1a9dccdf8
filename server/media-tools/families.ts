// There is no model here. FFmpeg changes the upload just enough to show that the request was right.
import { ON_WHITE } from '../../src/platform/videoFilters.ts';
import { TaskFailure } from '../host/taskResults.ts';
import { taskFamily } from '../host/tasks.ts';
import { people } from '../samples/people.ts';

/**
 * Waiting and running share the number 0, so a client can't tell them apart by it; 1 and 2 mark
 * the end.
 */
const status = { queued: 0, running: 0, done: 1, failed: 2 };

export const translations = taskFamily({
  name: 'image-translate',
  title: '图片翻译',
  price: 2,
  status,
  input: (params) => ({
    original_url: params.original_url,
    source_language: params.source_language,
    target_language: params.target_language,
    field_translation: params.field,
    ignore_entity: params.ignore_entity,
  }),
  async work({ original_url, source_language, target_language }, files) {
    // The pair is placed between quotes in the filter below, where a quote of its own would end
    // the text early. Capitals are dropped too: zh-CN › en becomes zh- › en.
    const pair = `${source_language} › ${target_language}`.replace(/[^a-z ›-]/g, '');
    const stamp = `drawtext=text='${pair}':fontsize=w/12:fontcolor=white:box=1:boxcolor=black@0.5:boxborderw=12:x=(w-tw)/2:y=h*0.8`;
    const source = await files.fetchSource(original_url);
    const args = ['-i', source, '-vf', `${ON_WHITE},${stamp}`, '-frames:v', '1', '-q:v', '3'];
    return { final_image_url: await files.produce('translated.jpg', args) };
  },
});

const isArea = (area: unknown): area is [number, number, number, number] =>
  Array.isArray(area) && area.length === 4 && area.every(Number.isInteger);

function greyBox(area: unknown): string {
  if (!isArea(area)) throw new TaskFailure('消除区域有误');
  // An area lists top, bottom, left and right, while drawbox wants x, y, width and height. With
  // square pixels, [100, 160, 40, 340] gives x 40, y 100, width 300 and height 60.
  const [top, bottom, left, right] = area;
  // Areas refer to the displayed picture. Players enlarge pixels that aren't square, never shrink
  // them.
  const across = (pixels: number) => `'${pixels}/max(1,sar)'`;
  // With a sar of 2, an x of 300 becomes 150 and y stays; with 0.5, x stays and a y of 100 becomes
  // 50. The quotes keep the comma in the expression from ending the filter.
  const down = (pixels: number) => `'${pixels}*min(1,sar)'`;
  return `drawbox=${across(left)}:${down(top)}:${across(right - left)}:${down(bottom - top)}:gray:fill`;
}

export const removals = taskFamily({
  name: 'remover',
  price: 2,
  status,
  input: ({ video_url, media_type, sub_areas, duration }) => ({
    video_url,
    media_type,
    duration,
    sub_areas: Array.isArray(sub_areas) ? (sub_areas as unknown[]) : null,
  }),
  title: ({ media_type }) => (media_type === 1 ? 'AI 擦除文字' : 'AI 视频消除'),
  async work({ video_url, media_type, sub_areas }, files, { bindings }) {
    // Tasks of this sample account fail before anything is fetched, so that failures can be tried
    // out.
    if (bindings.some(({ openid }) => openid === people.failedRemovals.phone)) {
      throw new TaskFailure('素材处理失败，请更换素材后重试');
    }
    const input = ['-i', await files.fetchSource(video_url)];
    if (media_type === 1) {
      // A median filter removes thin strokes, such as text.
      const args = [...input, '-vf', `${ON_WHITE},median=radius=4`, '-frames:v', '1', '-q:v', '3'];
      return { remover_result: await files.produce('erased.jpg', args) };
    }
    // Browsers support only a few video codecs.
    const args = [
      ...[...input, ...(sub_areas?.length ? ['-vf', sub_areas.map(greyBox).join(',')] : [])],
      ...['-preset', 'ultrafast', '-pix_fmt', 'yuv420p', '-c:a', 'aac', '-movflags', '+faststart'],
    ];
    // Without areas there is no filter, and the video is only encoded again. Several areas become
    // a chain of boxes, drawn one after the other.
    return { remover_result: await files.produce('erased.mp4', args) };
  },
});

/** `tracks` contains a file name and a filter for each field of the result. */
const voiceFamily = (name: string, title: string, tracks: Record<string, [string, string]>) =>
  taskFamily({
    name,
    title,
    price: 2,
    status,
    input: ({ source_url, duration }) => ({ ori_url: source_url, duration }),
    async work({ ori_url }, files) {
      const source = await files.fetchSource(ori_url);
      // All tracks are made at the same time from one copy of the source, so their file names must
      // differ. One failure rejects the whole result. With -vn the picture is dropped, so a video
      // works as the source too.
      const made = Object.entries(tracks).map(async ([field, [file, filter]]) => [
        field,
        await files.produce(file, ['-i', source, '-vn', '-af', filter]),
      ]);
      return Object.fromEntries(await Promise.all(made));
    },
  });

/**
 * The voice is the band from 250 to 3400 Hz. The background lacks three octaves around 1000 Hz,
 * roughly 354 to 2828 Hz, so both tracks still share some sound.
 */
export const separations = voiceFamily('voice-separation', '人声分离', {
  result_voice_url: ['vocals.mp3', 'highpass=f=250,lowpass=f=3400'],
  result_bg_url: ['accompaniment.mp3', 'bandreject=f=1000:width_type=o:w=3'],
});

export const denoisings = voiceFamily('voice-denoise', '声音降噪', {
  result_url: ['denoised.mp3', 'highpass=f=80,afftdn=nr=20'],
});
