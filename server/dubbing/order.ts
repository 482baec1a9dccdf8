/*
 * Turns the parameters of a synthesis request into the record that the task starts with. It looks
 * up the voice for the caller, checks the text, and then fills in defaults and upper limits for
 * the settings of voice and music.
 */
import { caller } from '../host/accounts.ts';
import { ApiError, type Params } from '../host/routes.ts';
import { countCharacters, readScript } from './readScript.ts';
import { findVoice } from './voices.ts';

const MAX_TEXT_LENGTH = 10_000;

export type SynthesisOrder = ReturnType<typeof parseSynthesisOrder>;

/**
 * Creates the initial record of a synthesis. Converts numbers, because they are inserted into
 * FFmpeg's filters.
 */
export function parseSynthesisOrder(params: Params) {
  const text = String(params.text ?? '');
  const voice_info = findVoice(caller(params), params.voice_id);
  if (!voice_info) throw new ApiError(400, '主播不存在或已下架');
  // The limit applies to the raw text including its tags, while the consumed characters below are
  // counted from the parsed script.
  if (!text.trim() || text.length > MAX_TEXT_LENGTH) throw new ApiError(400, '文案长度不符合要求');
  // Only finite values of type number pass, so a `speed_rate` of 900 becomes 600, while the string
  // "50" gives the default of 100.
  const number = (name: string, otherwise = 0, max = 600) =>
    Number.isFinite(params[name]) ? Math.min(Number(params[name]), max) : otherwise;
  // A trial consumes no characters. The count is multiplied by 0 instead of being skipped, so the
  // script is still parsed and a malformed one is rejected here.
  const is_trial = number('is_trial');
  return {
    text,
    is_trial,
    peiyin_type: 'peiyin',
    voice_id: voice_info.voice_id,
    voice_info,
    emotion_id: String(params.emotion_id ?? 'default'),
    consumed_char_count: countCharacters(readScript(text)) * (is_trial ? 0 : 1),
    audio_type: ['mp3', 'pcm'].find((type) => type === params.audio_type) ?? 'wav',
    gen_srt: params.gen_srt === true,
    narration_mode: params.narration_mode === 'open' ? ('open' as const) : ('close' as const),
    musicId: Number(params.background_music_id) || undefined,
    peiyin_config: {
      voice: {
        speed_rate: number('speed_rate', 100),
        volume_rate: number('volume_rate', 100),
        pitch_rate: number('pitch_rate'),
        quality: number('quality'),
        enhance_model: 0,
      },
      background: {
        bg_name: String(params.background_music_name ?? ''),
        bg_volume_rate: number('background_music_volume', 100),
        fade_in_time: number('bg_fade_in_duration'),
        fade_out_time: number('bg_fade_out_duration'),
        start_gap_time: number('bg_start_delay'),
        end_gap_time: number('bg_end_early'),
        bg_start_time: number('bg_start_time', 0, 7200),
        bg_end_time: number('bg_end_time', 0, 7200),
        loop: number('bg_loop'),
      },
      gpt: { sentence_cut_model: 3 },
    },
  };
}
