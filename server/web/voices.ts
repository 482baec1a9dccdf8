/*
 * Creates spoken samples on the first request and keeps them as files. The file name selects a
 * recipe: a sample clip with speech, or a voice that introduces itself. `make` has the text
 * spoken, passes the sound through FFmpeg and moves the finished file into place.
 */
import { existsSync, renameSync } from 'node:fs';
import { join } from 'node:path';
import { SAMPLE_RATE, speak } from '../dubbing/speak.ts';
import { speechOptionsOf } from '../dubbing/voices.ts';
import { sendFile } from '../host/files.ts';
import { folder } from '../host/folder.ts';
import { mediaFile, runFFmpeg } from '../media/make.ts';
import { cases } from '../samples/cases.ts';
import { voices } from '../samples/voices.ts';
import type { Handler } from './handler.ts';

interface Recipe {
  text: string;
  voiceId: string;
  emotionId: string;
  /** FFmpeg arguments for the speech, which is the first input. */
  args(): Promise<string[]>;
}

function caseRecipe(number: number): Recipe | undefined {
  const shown = cases[number];
  if (!shown) return undefined;
  // The speech is input 0 and the clip input 1, so the picture comes from the clip and the sound
  // from the speech. apad adds endless silence after the speech, and -t cuts it at the duration.
  // As a function, this prepares the clip only if the file must be made.
  const args = async () => [
    ...['-i', (await mediaFile(`${shown.clip}-480.mp4`))!, '-map', '1:v', '-map', '0:a'],
    ...['-c:v', 'copy', '-af', 'apad', '-t', `${shown.duration}`, '-movflags', '+faststart'],
  ];
  return { text: shown.des, voiceId: shown.voice_info.voice_id, emotionId: 'default', args };
}

function sampleRecipe(voiceId: string, emotionId: string): Recipe | undefined {
  const voice = voices.find(({ voice_info }) => voice_info.voice_id === voiceId)?.voice_info;
  if (!voice) return undefined;
  const text = `你好，我是${voice.voice_name}。${voice.voice_des}。`;
  return { text, voiceId, emotionId, args: async () => [] };
}

async function make(name: string, { text, voiceId, emotionId, args }: Recipe): Promise<string> {
  const path = join(folder('voices'), name);
  // An existing file is reused as it is, so a changed text takes effect only once the file is
  // deleted.
  if (existsSync(path)) return path;
  const speech = await speak(text, speechOptionsOf(voiceId, emotionId));
  const unfinished = join(folder('voices/unfinished'), name);
  // Raw samples have no header, so FFmpeg must be told their format, rate and channel count.
  const input = ['-f', 's16le', '-ar', `${SAMPLE_RATE}`, '-ac', '1', '-i', 'pipe:0'];
  await runFFmpeg(
    ['-v', 'error', '-y', ...input, ...(await args()), unfinished],
    new Uint8Array(speech.buffer, speech.byteOffset, speech.byteLength),
  );
  // Runs only after FFmpeg has succeeded, so existsSync above doesn't take half a file for a
  // finished one.
  renameSync(unfinished, path);
  return path;
}

const making = new Map<string, Promise<string>>();

/** Created on the first request: /voices/<voice>-<emotion>.mp3 and /voices/case-<number>.mp4 */
export const voiceSamples: Handler = async (request, response, { pathname }) => {
  const name = pathname.slice('/voices/'.length);
  const [, number] = /^case-(\d+)\.mp4$/.exec(name) ?? [];
  const [, voiceId = '', emotionId = ''] = /^([a-z]+)-([a-z]+)\.mp3$/.exec(name) ?? [];
  // `number` is still a string here, so case-0 counts as a number and selects the first case.
  const recipe = number ? caseRecipe(Number(number)) : sampleRecipe(voiceId, emotionId);
  if (!recipe) return void response.writeHead(404).end();
  // Requests for a name in progress share one promise. The entry is removed after a failure too,
  // so that a later request tries again.
  const made = making.get(name) ?? make(name, recipe).finally(() => making.delete(name));
  making.set(name, made);
  await sendFile(request, response, await made);
};
