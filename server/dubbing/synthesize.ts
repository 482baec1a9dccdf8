/*
 * Turns a synthesis order into one audio file and, on request, matching subtitles. The pieces of
 * the script are rendered in order to samples in memory, while a running clock gives each sentence
 * its start and end. The joined samples go to a temporary raw file, which is then encoded with
 * optional background music. The total duration from the narration also places the music's
 * fade-out, so narration has to finish first.
 */
import { readFile, rm, writeFile } from 'node:fs/promises';
import type { Account } from '../host/accounts.ts';
import { TaskFailure, type TaskFiles } from '../host/taskResults.ts';
import { materialFile } from './materials.ts';
import type { SynthesisOrder } from './order.ts';
import { type Effect, endsSentence, hasOnlyMarks, readScript } from './readScript.ts';
import { SAMPLE_RATE, silence, speak, toSamples } from './speak.ts';
import { speechOptionsOf } from './voices.ts';

interface Line {
  text: string;
  /** In seconds. */
  start: number;
  end: number;
}

/**
 * Before an input these options describe headerless samples, after it they request them. They have
 * to match what speak and toSamples work with.
 */
const RAW = ['-f', 's16le', '-ar', String(SAMPLE_RATE), '-ac', '1'];
const BREATH_MS = { open: 80, close: 320 };

const clamp = (value: number, min: number, max: number) => Math.min(max, Math.max(min, value));
/**
 * Without the clamp, a loud sample would wrap around in the Int16Array: 20000 doubled would become
 * -25536 instead of 32767.
 */
const amplified = (samples: Int16Array, factor: number) =>
  factor === 1 ? samples : samples.map((sample) => clamp(sample * factor, -32768, 32767));

async function effectSamples(effect: Effect, files: TaskFiles, account: Account) {
  const source = await materialFile(effect.id, files, account);
  const range = ['-ss', `${effect.startMs}ms`, '-to', `${effect.endMs}ms`];
  // Each effect overwrites the same file, so it has to be read before the next one is produced.
  await files.produce('effect.raw', ['-i', source, ...range, ...RAW]);
  return amplified(toSamples(await readFile(files.pathOf('effect.raw'))), effect.volume / 100);
}

/** Returns the voice with its pauses and effects, and the time of each sentence. */
async function narrate(order: SynthesisOrder, files: TaskFiles, account: Account) {
  const { voice, background } = order.peiyin_config;
  const voiceOptions = speechOptionsOf(order.voice_id, order.emotion_id);
  const pieces = readScript(order.text);
  const parts: Int16Array[] = [];
  const lines: Line[] = [];
  // The clock for the subtitles. Samples must go through append, or later lines would drift from
  // the sound.
  let seconds = 0;
  const append = (samples: Int16Array) => {
    parts.push(samples);
    seconds += samples.length / SAMPLE_RATE;
  };

  append(silence(background.start_gap_time * 1000));
  // The sentence being spoken, or undefined between sentences. It stays open across tags, so a
  // sentence made of several pieces gets one subtitle.
  let line: Line | undefined;
  let hasSentenceEnded = false;
  let hasPaused = false;
  let hasSound = false;
  // Runs when the next audible piece arrives rather than at the end of a sentence, so an explicit
  // pause can still replace the breath and none follows the last sentence.
  const breathe = () => {
    // An explicit pause before or after the end of the sentence replaces the automatic one.
    if (hasSentenceEnded && !hasPaused) append(silence(BREATH_MS[order.narration_mode]));
    hasSentenceEnded = false;
    hasPaused = false;
  };
  for (const piece of pieces) {
    if ('silenceMs' in piece) {
      append(silence(Math.min(piece.silenceMs, 60_000)));
      hasPaused = true;
    } else if ('effect' in piece) {
      breathe();
      append(await effectSamples(piece.effect, files, account));
      hasSound = true;
    } else {
      const { written, spoken, speed = 1, volume = 1, pitch = 0 } = piece.words;
      // An empty line would end the subtitle.
      const shown = written.trim().replace(/\s*\n\s*/g, '');
      // Set only when the previous sentence is already closed. Marks that follow it, such as a
      // quote after a tag ending in 。, join its subtitle without being spoken or using up the
      // pending breath.
      const ended = line ? undefined : lines.at(-1);
      if (!hasOnlyMarks(written)) breathe();
      else if (ended) {
        ended.text += shown;
        continue;
      }
      // Starts after breathe, so the subtitle doesn't appear during the pause.
      line ??= { text: '', start: seconds, end: seconds };
      if (line !== lines.at(-1)) lines.push(line);
      // Rates are percentages: a mood of 1.1, a tag of 1.5 and a rate of 120 give 1.98. A pitch
      // step counts as 3, so 50 with steps 2 and 1 gives 59.
      const samples = await speak(spoken, {
        variant: voiceOptions.variant,
        speed: clamp((voiceOptions.speed * speed * voice.speed_rate) / 100, 0.4, 4),
        pitch: clamp(voiceOptions.pitch + 3 * (pitch + voice.pitch_rate), 0, 99),
      });
      append(amplified(samples, (volume * voice.volume_rate) / 100));
      line.text += shown;
      // Silent pieces leave the end alone, so a lone mark after a pause doesn't stretch the
      // subtitle. A line without any sound keeps start equal to end and is dropped below.
      if (samples.length) {
        line.end = seconds;
        hasSound = true;
      }
      if (endsSentence(written)) {
        line = undefined;
        hasSentenceEnded = true;
      }
    }
  }
  if (!hasSound) throw new TaskFailure('文案中没有可以朗读的内容');
  // Added before seconds is returned, so the music plays through the closing gap and fades out at
  // its end.
  append(silence(background.end_gap_time * 1000));
  return { parts, seconds, lines: lines.filter(({ start, end }) => start < end) };
}

/** Trims, loops and fades the second input, and mixes it with the first. */
function musicGraph(
  { background: music }: SynthesisOrder['peiyin_config'],
  seconds: number,
): string {
  // An end that isn't after the start, such as 0 and 0, means playing to the end of the music.
  const end = music.bg_end_time > music.bg_start_time ? `:end=${music.bg_end_time}` : '';
  // Keeps the start of the fade from going negative: a 10 second fade on 4 seconds of narration
  // starts at 0 and lasts 4.
  const fadeOut = Math.min(music.fade_out_time, seconds);
  // The order matters. Timestamps restart after the trim so that the fades count from zero, and
  // resampling precedes the loop because its size is in samples, here 1200 seconds.
  const steps = [
    `atrim=start=${music.bg_start_time}${end},asetpts=PTS-STARTPTS`,
    `aresample=${SAMPLE_RATE},aformat=channel_layouts=mono`,
    music.loop && `aloop=loop=-1:size=${SAMPLE_RATE * 1200}`,
    // Even at 100, the music is much quieter than the voice.
    `volume=${(music.bg_volume_rate / 100) * 0.4}`,
    music.fade_in_time && `afade=t=in:d=${music.fade_in_time}`,
    fadeOut && `afade=t=out:st=${seconds - fadeOut}:d=${fadeOut}`,
  ];
  // Disabled steps are falsy and drop out. Ending with the first input is what stops the endless
  // loop.
  return `[1:a]${steps.filter(Boolean).join()}[music];[0:a][music]amix=duration=first:normalize=0`;
}

/**
 * Cuts the time of day out of an ISO date, so 65.25 becomes 00:01:05,250. It would start over
 * after 24 hours.
 */
const srtTime = (seconds: number) =>
  new Date(seconds * 1000).toISOString().slice(11, 23).replace('.', ',');

const toSrt = (lines: Line[]) =>
  lines
    .map(
      ({ text, start, end }, index) =>
        `${index + 1}\n${srtTime(start)} --> ${srtTime(end)}\n${text}\n`,
    )
    .join('\n');

export async function synthesize(order: SynthesisOrder, files: TaskFiles, account: Account) {
  const { parts, seconds, lines } = await narrate(order, files, account);
  const narration = files.pathOf('narration.raw');
  await writeFile(narration, parts);
  const music = order.musicId && (await materialFile(order.musicId, files, account));
  const rate = order.peiyin_config.voice.quality ? '48000' : '24000';
  const isRaw = order.audio_type === 'pcm';
  // Raw samples have no header, so the file name contains the sample rate.
  const name = `peiyin_${Date.now()}${isRaw ? `_${rate}hz` : ''}.${order.audio_type}`;
  const result_url = await files.produce(name, [
    ...[...RAW, '-i', narration],
    ...(music ? ['-i', music, '-filter_complex', musicGraph(order.peiyin_config, seconds)] : []),
    ...['-ar', rate],
    ...(isRaw ? ['-ac', '1', '-f', 's16le'] : []),
  ]);
  await rm(narration);
  if (!order.gen_srt) return { result_url };
  await writeFile(files.pathOf('subtitles.srt'), toSrt(lines));
  // Resolves to a sibling of the audio file, so both have to be served from the same folder.
  return { result_url, srt_url: new URL('subtitles.srt', result_url).href };
}
