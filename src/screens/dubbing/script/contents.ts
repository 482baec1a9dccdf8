/** The contents of an editor. Positions count UTF-16 code units, and one for each embed. */
export interface ScriptContents {
  ops: Op[];
}

export interface DubbingSoundEffect {
  id: number;
  title: string;
  /** 0 to 200. */
  volume: number;
  startMs: number;
  endMs: number;
}

export type NumberMode = 'sequence' | 'tel' | 'number';

/** Marks around text: a prefix, the text, a suffix, and a label with the value. */
export type Span =
  | { type: 'alias'; value: string }
  | { type: 'effect-alias'; value: DubbingSoundEffect }
  | { type: 'number'; value: NumberMode }
  | { type: 'intonation' | 'speed' | 'volume'; value: number };

/** A single mark. A "correct-label" contains the pronunciation of the character before it. */
export type PointMark =
  | { type: 'pause' | 'pause-paragraph'; value: number }
  | { type: 'rhoticity'; value: 'er' }
  | { type: 'effect'; value: DubbingSoundEffect }
  | { type: 'correct-label'; value: string };

export type SpanKind = Span['type'];
export type Format = SpanKind | 'correct';
export type EmbedKind = PointMark['type'] | `${SpanKind}-${'prefix' | 'suffix' | 'label'}`;

export interface TextOp {
  insert: string;
  attributes?: Partial<Record<Format, true>>;
}
export interface EmbedOp {
  insert: Partial<Record<EmbedKind, unknown>>;
}
export type Op = TextOp | EmbedOp;

export interface Range {
  index: number;
  length: number;
}

export const spanKinds: readonly SpanKind[] = [
  'alias',
  'effect-alias',
  'intonation',
  'number',
  'speed',
  'volume',
];
export const pointKinds: readonly PointMark['type'][] = [
  'pause',
  'pause-paragraph',
  'rhoticity',
  'effect',
  'correct-label',
];

export const isText = (op: Op | undefined): op is TextOp => typeof op?.insert === 'string';
export const isFormat = (op: Op): boolean => isText(op) && !!op.attributes;
export const isCorrectText = (op: Op | undefined): boolean =>
  isText(op) && !!op.attributes?.correct;
export const isContentsPureText = ({ ops }: ScriptContents): boolean => ops.every(isText);

export const embedKindOf = (op: Op | undefined): EmbedKind | undefined =>
  op && !isText(op) ? (Object.keys(op.insert)[0] as EmbedKind) : undefined;
export const embedValueOf = (op: Op): unknown =>
  isText(op) ? undefined : Object.values(op.insert)[0];

export const isPause = (op: Op | undefined): boolean => embedKindOf(op) === 'pause';
export const isPauseParagraph = (op: Op | undefined): boolean =>
  embedKindOf(op) === 'pause-paragraph';
export const isCorrectLabel = (op: Op | undefined): boolean => embedKindOf(op) === 'correct-label';

/** The type of span that an embed belongs to. */
export const getEmbedOpBaseType = (op: Op | undefined): Format | undefined =>
  /^(.+)-(?:prefix|suffix|label)$/.exec(embedKindOf(op) ?? '')?.[1] as Format | undefined;

export function pointMarkOf(op: Op): PointMark | undefined {
  const type = pointKinds.find((kind) => kind === embedKindOf(op));
  return type && ({ type, value: embedValueOf(op) } as PointMark);
}

export const lengthOf = (op: Op): number => (isText(op) ? op.insert.length : 1);

export const embedOp = (type: EmbedKind, value: unknown): EmbedOp => ({
  insert: { [type]: value },
});

export function spanOps(text: string, { type, value }: Span): Op[] {
  // In the script's text, a number's mode is in its opening tag; other types have their value at
  // the end.
  const edge = type === 'number' ? value : true;
  return [
    embedOp(`${type}-prefix`, edge),
    { insert: text, attributes: { [type]: true } },
    embedOp(`${type}-suffix`, edge),
    embedOp(`${type}-label`, value),
  ];
}

// Matches a whole character, because the phone's JavaScript engine lacks `Intl.Segmenter`. Flags
// consist of two code points; accents, skin tones and joined emoji belong to the character before.
const wholeCharacter =
  /\n|(?:\p{Regional_Indicator}{2}|[^\n])(?:[\p{M}\p{Emoji_Modifier}\u{E0020}-\u{E007F}]|\u200D[^\n])*/gu;

/** Splits text into characters as the user sees them. */
export const charactersOf = (text: string): string[] => text.match(wholeCharacter) ?? [];

/** Text whose last character has a pronunciation mark. */
export function correctedOps(text: string): TextOp[] {
  const last = charactersOf(text).at(-1) ?? '';
  const ops: TextOp[] = [
    { insert: text.slice(0, text.length - last.length) },
    { insert: last, attributes: { correct: true } },
  ];
  return ops.filter(({ insert }) => insert !== '');
}

/** Splits the ops so that each contains one character or embed. */
export const splitOps = (ops: Op[]): Op[] =>
  ops.flatMap((op): Op[] =>
    isText(op) ? charactersOf(op.insert).map((insert) => ({ ...op, insert })) : [op],
  );

/** Merges adjacent text ops with the same format. */
export function joinOps(ops: Op[]): Op[] {
  const formatOf = (op: TextOp) => Object.keys(op.attributes ?? {}).join();
  const joined: Op[] = [];
  for (const op of ops) {
    const last = joined.at(-1);
    if (isText(op) && isText(last) && formatOf(op) === formatOf(last)) {
      joined[joined.length - 1] = { ...last, insert: last.insert + op.insert };
    } else if (op.insert !== '') joined.push(op);
  }
  return joined;
}
