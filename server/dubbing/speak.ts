import { execFile } from 'node:child_process';

/** Sample rate of the speech engine. All pieces are mono with 16 bits per sample. */
export const SAMPLE_RATE = 22050;

export interface SpeechOptions {
  /** As a factor. */
  speed: number;
  /** From 0 to 99. */
  pitch: number;
  /** Variant of the engine's voice, e.g. "f3" or "m2". */
  variant: string;
}

const WAV_HEADER_BYTES = 44;
const WORDS_A_MINUTE = 185;
const QUIET = 150;

export const silence = (ms: number) => new Int16Array(Math.round((ms / 1000) * SAMPLE_RATE));

export const toSamples = (bytes: Uint8Array) =>
  new Int16Array(Uint8Array.from(bytes.subarray(0, bytes.length & ~1)).buffer);

/** Removes the engine's own padding, so that pauses have their exact duration. */
function trimmed(samples: Int16Array): Int16Array {
  const isHeard = (sample: number) => Math.abs(sample) > QUIET;
  return samples.subarray(
    Math.max(0, samples.findIndex(isHeard)),
    samples.findLastIndex(isHeard) + 1,
  );
}

/** Fallback without the speech engine: one tone per character. */
function hum(text: string, { speed, pitch }: SpeechOptions): Int16Array {
  const codes = [...text.replace(/[^\p{L}\p{N}]/gu, '')].map((letter) => letter.codePointAt(0)!);
  const length = Math.round(SAMPLE_RATE / 4 / speed);
  return Int16Array.from({ length: length * codes.length }, (_, index) => {
    const hertz = 100 + 3 * pitch + 12 * (codes[Math.floor(index / length)]! % 8);
    const swell = Math.sin((Math.PI * (index % length)) / length);
    return 9000 * swell * Math.sin((2 * Math.PI * hertz * index) / SAMPLE_RATE);
  });
}

export function speak(text: string, options: SpeechOptions): Promise<Int16Array> {
  const args = [
    // The plain "cmn" voice reads the tone numbers of its own pinyin aloud in English.
    ...['-v', `cmn-latn-pinyin+${options.variant}`, '--stdin', '--stdout'],
    ...[
      '-s',
      String(Math.round(WORDS_A_MINUTE * options.speed)),
      '-p',
      String(Math.round(options.pitch)),
    ],
  ];
  return new Promise((resolve, reject) => {
    const execOptions = { encoding: 'buffer', maxBuffer: 2 ** 29 } as const;
    const engine = execFile('espeak-ng', args, execOptions, (error, wav) => {
      if (error && error.code !== 'ENOENT') reject(error);
      else resolve(trimmed(error ? hum(text, options) : toSamples(wav.subarray(WAV_HEADER_BYTES))));
    });
    // Double brackets would be read as phonemes.
    engine.stdin?.on('error', () => {}).end(text.replace(/[[\]]/g, ' '));
  });
}
