// Building blocks for the assistant's replies.

export interface Medium {
  type: 'video' | 'audio' | 'image';
  format: string;
  /**
   * In seconds.
   */
  duration?: number;
  width?: number;
  height?: number;
  /**
   * In bytes: the compression skill compares it with megabytes times 1024².
   */
  file_size: number;
  has_audio?: boolean;
  is_output?: boolean;
}

export interface Reply {
  messages: object[];
  ui: object;
  /**
   * Left undefined when the reply only talks or asks something back.
   */
  execute?: object;
}

/** Sent by the app after a successful run. */
export const DONE = '__DONE__';

export const text = (content: string, icon?: string) => ({
  type: 'text',
  content,
  style: { icon },
});

/**
 * The label doubles as the id, so two buttons with the same label would share one.
 */
export const button = (label: string, style: string, type: string, more = {}) => ({
  id: label,
  label,
  style,
  action: { type, ...more },
});

export const option = (icon: string, label: string, prompt = label) => ({
  id: label,
  icon,
  label,
  prompt,
});

/**
 * The spread is shallow: an `input` in `ui` replaces the default one completely, placeholder
 * included.
 */
export const reply = (messages: object[], ui = {}, execute?: object): Reply => ({
  messages,
  ui: { input: { placeholder: '还想怎么处理？', enabled: true }, ...ui },
  execute,
});

export const say = (content: string, ui?: object): Reply => reply([text(content)], ui);

interface Job {
  title: string;
  /** FFmpeg arguments between the input and the output. */
  options: string[];
  /**
   * Without a dot, as in `mp4`.
   */
  ext: string;
  /**
   * Estimated length of the result, not of the input.
   */
  seconds?: number;
  canCancel?: boolean;
}

/**
 * Puts `options` after the input, so FFmpeg applies them to the output: a `-ss` here drops decoded
 * frames instead of seeking in the input.
 */
export const run = (content: string, { title, options, ext, seconds, canCancel = true }: Job) =>
  reply(
    [text(content)],
    { progress: { title, allow_cancel: canCancel } },
    {
      type: 'full',
      args: ['-i', '{{INPUT}}', ...options, '-y', '{{OUTPUT}}'],
      output_placeholder: '{{OUTPUT}}',
      output_ext: ext,
      estimated_duration: seconds,
      on_complete: { send_message: DONE },
    },
  );

export const suggestions = [
  option('🎞️', '转GIF'),
  option('🔆', '调亮度'),
  option('↩️', '旋转'),
  option('⏩', '2倍速'),
  option('💧', '加水印'),
  option('🖼️', '截封面'),
  option('🧩', '拼接'),
  option('🎬', '静音'),
  option('🪄', '压缩并提取音频'),
];
