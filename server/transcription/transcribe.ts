/*
 * Produces a transcript without recognizing speech: it measures how long the sound of a source
 * lasts, then spreads sample sentences evenly over that time. measureSound fetches and decodes the
 * source, transcribe builds timed lines from the measured length, and bySpeaker joins neighbouring
 * lines of one speaker into turns.
 */
import { readFile, rm } from 'node:fs/promises';
import { TaskFailure, type TaskFiles } from '../host/taskResults.ts';
import { topics } from '../samples/transcript.ts';

export interface Line {
  start_time: number;
  end_time: number;
  text: string;
  speaker_id: string;
}

/**
 * Average share of a line: 36,000 ms of sound give 36,000 / 3600 = 10 lines.
 */
const LINE_MS = 3600;
const FEWEST_LINES = 4;
const sentences = topics.flatMap(({ lines }) => lines);

/** Decodes to one byte per millisecond, so that the file size is the duration. */
async function measureSound(url: unknown, files: TaskFiles): Promise<number> {
  const source = await files.fetchSource(url);
  await files
    .produce('sound.raw', ['-i', source, '-vn', '-ac', '1', '-ar', '1000', '-f', 'u8'])
    .catch(() => {
      throw new TaskFailure('素材里没有可识别的声音');
    });
  await rm(source);
  return (await readFile(files.pathOf('sound.raw'))).length;
}

function bySpeaker(lines: Line[]): Line[] {
  const turns: Line[] = [];
  for (const line of lines) {
    const last = turns.at(-1);
    // Without turns yet, `last` is undefined and the first line starts one. A copy is pushed
    // because merging changes the turn in place, and `lines` is returned as well.
    if (last?.speaker_id !== line.speaker_id) turns.push({ ...line });
    else Object.assign(last, { end_time: line.end_time, text: last.text + line.text });
  }
  return turns;
}

/** Distributes the sample transcript over the actual duration of the sound. */
export async function transcribe(url: unknown, files: TaskFiles) {
  const ms = await measureSound(url, files);
  const count = Math.max(FEWEST_LINES, Math.round(ms / LINE_MS));
  const lines = Array.from({ length: count }, (_, index): Line => {
    const [speaker, text] = sentences[index % sentences.length]!;
    // A line fills 96% of its slot. With 36,000 ms and 10 lines, the line at index 1 runs from
    // 3600 to 7056.
    const [start_time, end_time] = [index, index + 0.96].map((place) =>
      Math.round((place * ms) / count),
    );
    return { start_time: start_time!, end_time: end_time!, text, speaker_id: String(speaker + 1) };
  });
  return { seconds: ms / 1000, lines, turns: bySpeaker(lines) };
}
