import { ApiError } from '../host/routes.ts';
import { readNumber } from './words.ts';

interface Words {
  /** Text for the subtitles. */
  written: string;
  spoken: string;
  /** Speed and volume are factors, the pitch is in steps. */
  speed?: number;
  volume?: number;
  pitch?: number;
}

export interface Effect {
  id: number;
  volume: number;
  startMs: number;
  endMs: number;
}

export type Piece = { words: Words } | { silenceMs: number } | { effect: Effect };

const NUMBER = String.raw`-?\d+(?:\.\d+)?`;
const EFFECT = String.raw`d=(\d+)#n=[^#]*#vl=(\d+)#bt=(\d+)ms#et=(\d+)ms`;

const say = (written: string, spoken = written, manner = {}): Piece => ({
  words: { written, spoken, ...manner },
});

function playEffect(...fields: string[]): Piece {
  const [id = 0, volume = 0, startMs = 0, endMs = 0] = fields.map(Number);
  return { effect: { id, volume, startMs, endMs } };
}

/** Format of each tag's content. Strict, so that malformed tags from the app are rejected. */
const tags: Record<string, [content: string, read: (...fields: string[]) => Piece]> = {
  'b=t': [String.raw`(\d+)ms`, (ms) => ({ silenceMs: Number(ms) })],
  'b=a': ['([^#]+)#(.*)', (written, alias) => say(written, alias)],
  'b=y': [`[^#]+#${EFFECT}`, playEffect],
  's=e': [EFFECT, playEffect],
  'j=t': [`(.+)#(${NUMBER})`, (text, value) => say(text, text, { speed: Number(value) })],
  'j=v': [`(.+)#(${NUMBER})`, (text, value) => say(text, text, { volume: Number(value) / 100 })],
  'j=d': [`(.+)#(${NUMBER})`, (text, value) => say(text, text, { pitch: Number(value) })],
  'r=c': ['(.+)', (digits) => say(digits, readNumber(digits).sequential)],
  'r=t': ['(.+)', (digits) => say(digits, readNumber(digits).telephone)],
  'r=d': ['(.+)', (digits) => say(digits, readNumber(digits).numerical)],
};

const opening = /\[[bjprs]=\w\]/;
const refuse = (tag: string) => new ApiError(400, `文案中的标记无法识别：${tag.slice(0, 24)}`);

const ENDS = '。！？!?；;\\n';
/** Closing quotes and brackets after the end of a sentence belong to it. */
const MARKS = `${ENDS}”’」』）》】)`;
const sentences = new RegExp(`^[${MARKS}]+|[^${ENDS}]+(?:[${ENDS}][${MARKS}]*)?`, 'g');
const sentenceEnd = new RegExp(`[${ENDS}][${MARKS}]*$`);
const onlyMarks = new RegExp(`^[${MARKS}]*$`);

export const endsSentence = (written: string): boolean => sentenceEnd.test(written);
export const hasOnlyMarks = (written: string): boolean => onlyMarks.test(written);

/**
 * Reads text without other tags and returns one piece per sentence. Readings and 儿 are part of
 * their words. Punctuation directly after a tag becomes a piece of its own.
 */
function readPlain(text: string): Piece[] {
  return (text.match(sentences) ?? []).map((sentence) => {
    const reading = /(.)\[p=d\]([^[\]]+)\[p\]/gu;
    const written = sentence.replace(reading, '$1').replaceAll('[=er]', '');
    if (opening.test(written)) throw refuse(written.slice(written.search(opening)));
    return say(written, sentence.replace(reading, ' $2 ').replaceAll('[=er]', '儿'));
  });
}

/** Converts a tagged script to a list of what is heard. */
export function readScript(text: string): Piece[] {
  const pieces: Piece[] = [];
  let position = 0;
  for (const match of text.matchAll(/\[(([bjrs])=\w)\](.*?)\[\2\]/gs)) {
    const [tag, key = '', , content = ''] = match;
    const [form, read] = tags[key] ?? [];
    const fields = form && !opening.test(content) && new RegExp(`^${form}$`, 's').exec(content);
    if (!fields || !read) throw refuse(tag);
    pieces.push(...readPlain(text.slice(position, match.index)), read(...fields.slice(1)));
    position = match.index + tag.length;
  }
  return [...pieces, ...readPlain(text.slice(position))];
}

export const countCharacters = (pieces: Piece[]): number =>
  pieces.reduce(
    (sum, piece) => sum + ('words' in piece ? [...piece.words.written.trim()].length : 0),
    0,
  );
