/*
 * Turns a chat message into a reply, often with FFmpeg arguments in which placeholders stand for
 * the files. An entry of `skills` is chosen by its pattern, and its `answer` builds the reply from
 * the words and the chosen medium. Most single-input edits go through `filtered` or `timed`, which
 * pick the codec and extension to suit the medium, and then through `run`. Some replies send a
 * marker message back later, which is matched by an entry of its own at the top of the list.
 */
import { drawtext } from '../../src/media/filters/drawtext.ts';
import { ON_WHITE } from '../../src/platform/videoFilters.ts';
import { button, DONE, type Medium, option, type Reply, reply, run, say, text } from './replies.ts';

interface Request {
  /**
   * What the user typed, or a marker such as `__COVER_CHOSEN__` that an earlier reply asked to
   * have sent.
   */
  words: string;
  /** The medium to work on. */
  medium: Medium;
  /**
   * The order matters: `{{INPUT_1}}` is the first entry, and entries that a skill skips still
   * count.
   */
  media: Medium[];
}

export interface Skill {
  words: RegExp;
  /** Shown on the server's page. */
  example?: string;
  takes(medium: Medium): boolean;
  answer(request: Request): Reply;
}

const isVideo = ({ type }: Medium) => type === 'video';
const isVisible = ({ type }: Medium) => type !== 'audio';
const isTimed = ({ type }: Medium) => type !== 'image';
const hasSound = ({ has_audio }: Medium) => !!has_audio;

/**
 * Reads the first number directly before the unit, so "1.5倍速" with 倍 gives 1.5. The unit is part
 * of a regular expression, which lets `MB?` match both "10M" and "10mb". Zero counts as no number
 * and gives undefined.
 */
const numberBefore = (unit: string, words: string) =>
  Number(new RegExp(String.raw`(\d+(?:\.\d+)?)\s*${unit}`, 'i').exec(words)?.[1]) || undefined;

/**
 * Uses Android's MediaCodec encoder. The bitrate is rounded because callers may pass the
 * fractional result of a division.
 */
const h264 = (bitrate = 4e6) => [
  '-c:v',
  'h264_mediacodec',
  '-b:v',
  `${Math.round(bitrate)}`,
  '-c:a',
  'aac',
];
const mp3 = ['-vn', '-c:a', 'mp3', '-b:a', '192k'];
/**
 * Uses a palette per frame. With a shared one, FFmpeg would write nothing and report no progress
 * until the end.
 */
const PALETTE = 'split[a][b];[a]palettegen=stats_mode=single[p];[b][p]paletteuse=new=1';
const FIRST_FRAME = ['-frames:v', '1', '-q:v', '2'];

/** Applies a filter to a video, an animation or a photo, and keeps its type. */
function filtered({ type, format }: Medium, filter: string, bitrate?: number) {
  if (type === 'video') return { ext: 'mp4', options: ['-vf', filter, ...h264(bitrate)] };
  // The palette has to come after the filter, so that its colours are chosen from the changed
  // picture.
  if (format === 'gif') return { ext: 'gif', options: ['-vf', `${filter},${PALETTE}`] };
  // A photo of any other format comes out as a single JPEG frame.
  return { ext: 'jpg', options: ['-vf', `${ON_WHITE},${filter}`, ...FIRST_FRAME] };
}

/**
 * Anything but a video is treated as sound and becomes an MP3, so callers must not pass images.
 */
const timed = (medium: Medium, options: string[]) =>
  isVideo(medium)
    ? { ext: 'mp4', options: [...options, ...h264()] }
    : { ext: 'mp3', options: [...options, ...mp3] };

const preview = (filter: string, more = {}) => ({
  type: 'preview',
  args: ['-i', '{{INPUT}}', '-vf', `${ON_WHITE},${filter}`, ...FIRST_FRAME, '-y', '{{PREVIEW}}'],
  output_placeholder: '{{PREVIEW}}',
  ...more,
});

const brightnessPanel = {
  title: '调整画面',
  confirm_button: '应用',
  cancel_button: '取消',
  fields: [
    {
      id: 'brightness',
      type: 'slider',
      label: '亮度',
      value: 15,
      min: -50,
      max: 50,
      unit: '%',
      hint: '向右更亮，向左更暗',
    },
    {
      id: 'saturation',
      type: 'select',
      label: '色彩',
      value: 1,
      options: Object.entries({ 黑白: 0, 原色: 1, 鲜艳: 1.5 }).map(([label, value]) => ({
        label,
        value,
      })),
    },
  ],
};

function compress({ words, medium }: Request): Reply {
  const title = '正在压缩...';
  if (!isVideo(medium))
    return run('好的，把图片缩小一半。', { title, ...filtered(medium, 'scale=iw/2:-1') });
  // The factor 0.85 leaves room for the container and for an encoder that overshoots. "10MB" gives
  // 8,912,896 bytes. Without a size in the words, the limit is infinite and half the file size
  // decides below.
  const wanted = (numberBefore('MB?', words) ?? Infinity) * 1024 ** 2 * 0.85;
  // Total bits per second. A 40 MB video of 60 seconds with a wish for 10 MB gives 8 × 8,912,896 /
  // 60, about 1,188,386. The wish never raises the target above half the current size.
  const bits = (8 * Math.min(wanted, medium.file_size / 2)) / (medium.duration ?? 1);
  // Takes the 64 kbit/s of the sound off the total, which leaves about 1,124,386 for the picture
  // in that example. The floor keeps the bitrate positive for long videos with a tiny target.
  const options = [...h264(Math.max(50_000, bits - 64_000)), '-b:a', '64k'];
  return run('好的，降低码率来压缩，画面尺寸不变。', { title, ext: 'mp4', options });
}

function trim({ words, medium }: Request): Reply {
  const seconds = numberBefore('秒', words);
  const length = medium.duration ?? 0;
  const quick_options = [
    option('✂️', '裁掉前面2秒'),
    option('✂️', '裁掉最后2秒'),
    option('⏱️', '只保留前3秒'),
  ];
  if (!seconds) return say('想裁掉哪一段？', { quick_options });
  // An unknown duration counts as 0, so every requested time ends here.
  if (seconds >= length)
    return say(`它只有 ${length.toFixed(1)} 秒，换一个短一点的时间吧。`, { quick_options });
  // For a clip of 10 seconds, "裁掉前面2秒" keeps 8 seconds and skips the start with `-ss 2`. "裁掉最后2秒"
  // also keeps 8, but by stopping at `-t 8`. "只保留前3秒" stops at `-t 3`.
  const kept = words.includes('保留') ? seconds : length - seconds;
  const range = /保留|后|尾/.test(words) ? ['-t', `${kept}`] : ['-ss', `${seconds}`];
  return run(`好的，裁剪后还剩 ${kept.toFixed(1)} 秒。`, {
    title: '正在裁剪...',
    seconds: kept,
    ...timed(medium, range),
  });
}

function changeSpeed({ words, medium }: Request): Reply {
  const asked = numberBefore('倍', words) ?? (words.includes('慢') ? 0.5 : 2);
  // Limits the speed to between 0.5 and 4, so "10倍" gives 4. `atempo` accepts nothing below 0.5.
  const speed = Math.min(4, Math.max(0.5, asked));
  // Without a frame rate of its own, the picture would lag behind the sound.
  const picture = isVideo(medium) ? ['-vf', `setpts=PTS/${speed},fps=30`] : [];
  // Sound may start late, and `atempo` would not change the time until then.
  const sound = `aresample=async=1:first_pts=0,atempo=${speed}`;
  return run(`好的，调成 ${speed} 倍速。`, {
    title: '正在变速...',
    seconds: (medium.duration ?? 0) / speed,
    ...timed(medium, [...picture, '-af', sound]),
  });
}

function join({ media }: Request): Reply {
  // Remembers each clip's position before photos and earlier results are dropped. With a photo
  // followed by two videos, the clips keep the indexes 1 and 2.
  const clips = media.flatMap((clip, index) =>
    isVideo(clip) && !clip.is_output ? [{ ...clip, index }] : [],
  );
  if (clips.length < 2) {
    return say('拼接至少需要两个视频。', {
      buttons: [button('再选一个', 'primary', 'select_media')],
    });
  }
  // `concat` needs segments of equal size and the same set of streams, so each clip is scaled and
  // padded to 720×1280 and gets a sound track.
  const chains = clips.map(({ has_audio, duration }, i) => {
    const fit =
      'scale=720:1280:force_original_aspect_ratio=decrease,pad=720:1280:-1:-1,setsar=1,fps=30';
    // A clip without sound contributes silence of its own length. Otherwise the sound of later
    // clips would have no matching segment.
    const sound = has_audio ? `[${i}:a]aresample=44100` : `anullsrc=d=${duration}`;
    return `[${i}:v]${fit}[v${i}];${sound}[a${i}];`;
  });
  // The labels must alternate clip by clip: two clips give `[v0][a0][v1][a1]concat=n=2:v=1:a=1`.
  const graph = `${chains.join('')}${clips.map((_, i) => `[v${i}][a${i}]`).join('')}concat=n=${clips.length}:v=1:a=1`;
  // The placeholders count through all media, but the graph's `[0:v]` counts only the inputs
  // listed here. In the example with the photo, `{{INPUT_2}}` is FFmpeg's input 0.
  const inputs = clips.flatMap(({ index }) => ['-i', `{{INPUT_${index + 1}}}`]);
  return reply(
    [text(`好的，按顺序拼接 ${clips.length} 个视频。`)],
    {},
    {
      args: [...inputs, '-filter_complex', graph, ...h264(), '-y', '{{OUTPUT}}'],
      input_count: clips.length,
      estimated_duration: clips.reduce((sum, { duration = 0 }) => sum + duration, 0),
      on_complete: { send_message: DONE },
    },
  );
}

function mark({ words, medium, media }: Request): Reply {
  const title = '正在添加水印...';
  const logo = media.findIndex(({ type, is_output }) => type === 'image' && !is_output);
  if (isVideo(medium) && logo >= 0) {
    // `movie` loads the picture inside the filter, so the command still has a single `-i` and
    // `run` can build it.
    const graph = `movie={{INPUT_${logo + 1}}},scale=120:-1[logo];[in][logo]overlay=W-w-20:20`;
    return run('好的，把你选的图片放在右上角。', { title, ...filtered(medium, graph) });
  }
  // Takes the text after a colon or an opening quote: "添加水印：我的频道" gives 我的频道.
  const label = /[:：“"]\s*([^”"]+)/.exec(words)?.[1] ?? 'Tamble';
  const look = {
    fontsize: 'h/20',
    fontcolor: 'white',
    shadowx: 2,
    shadowy: 2,
    x: 'w-tw-20',
    y: 20,
  };
  return run(`好的，在右上角加上“${label}”。`, {
    title,
    ...filtered(medium, drawtext(label, look)),
  });
}

function convert({ words }: Request): Reply {
  const ext = /mp4|mov|mkv/i.exec(words)?.[0].toLowerCase();
  if (ext)
    return run(`好的，转成 ${ext.toUpperCase()}。`, {
      title: '正在转换格式...',
      ext,
      options: h264(),
    });
  // Each button sends its message as a new request. "转成GIF" reaches the GIF skill, because that
  // stands earlier in the list.
  const buttons = ['MP4', 'MOV', 'MKV', 'GIF', 'MP3'].map((name) =>
    button(name, 'secondary', 'send', { message: `转成${name}` }),
  );
  return say('想转成哪种格式？', { buttons });
}

/** The first skill with matching words replies. */
export const skills: Skill[] = [
  {
    words: /^__ADJUST_PARAMS__:/,
    takes: isVisible,
    answer({ words, medium }) {
      // Cuts at the first colon only, since the JSON after it contains more of them. `Number`
      // below keeps other text out of the filter, and a brightness of 15 becomes 0.15.
      const { brightness, saturation } = JSON.parse(words.slice(words.indexOf(':') + 1));
      const filter = `eq=brightness=${Number(brightness) / 100}:saturation=${Number(saturation)}`;
      return run('好的，按这组参数处理。', {
        title: '正在调整画面...',
        ...filtered(medium, filter),
      });
    },
  },
  {
    words: /^__COVER_CHOSEN__$/,
    takes: isVideo,
    // Has to use the same `thumbnail=25` as the preview of the cover skill, or the exported frame
    // could differ from the one shown.
    answer: () =>
      run('就用这一帧，导出原尺寸的封面。', {
        title: '正在导出封面...',
        ext: 'jpg',
        options: ['-vf', 'thumbnail=25', ...FIRST_FRAME],
      }),
  },
  {
    words: /\w+:\/\//,
    example: '处理 http://example.com/a.mp4（指令会被应用拒绝）',
    takes: () => true,
    // The address itself takes the place of `{{INPUT}}`. The match can't be null, because the
    // skill's own pattern already found one.
    answer: ({ words }) =>
      reply(
        [text('我试着读取这个地址。')],
        {},
        { args: ['-i', /\w+:\/\/\S*/.exec(words)![0], '-y', '{{OUTPUT}}'] },
      ),
  },
  {
    words: /压缩.*音频/,
    example: '压缩并提取音频',
    // This entry must stay before the plain compression skill, whose pattern also matches
    // "压缩并提取音频".
    takes: (medium) => isVideo(medium) && hasSound(medium),
    answer: () =>
      reply(
        [{ type: 'progress', content: '分两步来：先压缩，再提取音频' }],
        {},
        {
          type: 'chain',
          steps: [
            { name: '压缩视频', args: ['-i', '{{INPUT}}', ...h264(5e5), '-y', '{{OUTPUT}}'] },
            {
              name: '提取音频',
              args: ['-i', '{{INPUT}}', ...mp3, '-y', '{{OUTPUT}}'],
              output_ext: 'mp3',
            },
          ],
          on_complete: { send_message: DONE },
        },
      ),
  },
  { words: /水印/, example: '添加水印：我的频道', takes: isVisible, answer: mark },
  { words: /压缩/, example: '压缩这个视频到10MB以内', takes: isVisible, answer: compress },
  { words: /裁|剪掉|保留/, example: '裁掉视频前面2秒', takes: isTimed, answer: trim },
  { words: /倍|加速|减速|慢放/, example: '1.5倍速', takes: isTimed, answer: changeSpeed },
  { words: /拼接|合并/, example: '拼接', takes: isVideo, answer: join },
  {
    words: /旋转/,
    example: '向左旋转',
    takes: isVisible,
    answer({ words, medium }) {
      // `transpose=2` turns counterclockwise and `transpose=1` clockwise. A half turn needs no
      // direction, so "180" wins over both.
      const quarter = /左|逆/.test(words) ? 'transpose=2' : 'transpose=1';
      const filter = words.includes('180') ? 'hflip,vflip' : quarter;
      return run('好的，这就旋转画面。', { title: '正在旋转...', ...filtered(medium, filter) });
    },
  },
  {
    words: /gif|动图/i,
    example: '把视频转成GIF动图',
    takes: isVideo,
    answer: ({ medium }) =>
      run('好的，转成宽 360 像素、每秒 12 帧的动图，最长 15 秒。', {
        title: '正在生成动图...',
        ext: 'gif',
        seconds: Math.min(15, medium.duration ?? 15),
        options: ['-vf', `trim=duration=15,fps=12,scale=360:-1,${PALETTE}`],
      }),
  },
  {
    words: /静音|去掉声音/,
    example: '静音',
    takes: isVideo,
    answer: () =>
      run('好的，去掉声音。', {
        title: '正在静音...',
        ext: 'mp4',
        options: ['-an', ...h264()],
        canCancel: false,
      }),
  },
  {
    words: /音频|声音|mp3/i,
    example: '提取视频中的音频',
    takes: hasSound,
    // "去掉声音" matches this pattern too, so the mute skill has to come first.
    answer: () =>
      run('好的，把声音存成 MP3。', { title: '正在提取音频...', ext: 'mp3', options: mp3 }),
  },
  {
    words: /亮|暗|调色/,
    example: '调亮度',
    takes: isVisible,
    // The 0.15 in the preview matches the panel's initial 15 and the 15% in the text. Change all
    // three together.
    answer: () =>
      reply(
        [{ type: 'preview', content: '提亮 15% 的效果', image_placeholder: '{{PREVIEW}}' }],
        {
          adjust_panel: brightnessPanel,
          buttons: [
            button('调整参数', 'primary', 'show_panel', { panel: 'adjust' }),
            button('不用了', 'danger', 'cancel'),
          ],
        },
        preview('eq=brightness=0.15'),
      ),
  },
  {
    words: /封面|截图/,
    example: '截封面',
    takes: isVideo,
    answer: () =>
      reply(
        [text('先挑一帧清楚的画面。')],
        {},
        preview('thumbnail=25,scale=320:-2', { on_complete: { send_message: '__COVER_CHOSEN__' } }),
      ),
  },
  { words: /格式|转成/, example: '转换格式', takes: isVideo, answer: convert },
];
