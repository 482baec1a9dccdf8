import { type Group, groupsOf, lookUp } from '@/platform/ffmpeg/commandLine';
import { namedOptionsOf } from '@/platform/ffmpeg/filterOptions';
import { parseGraph } from '@/platform/ffmpeg/graph';
import type { FileKind } from '@/platform/ffmpeg/knownFilters';
import { inputFormats, outputFormats } from '@/platform/ffmpeg/knownFormats';

export const INPUT = /^\{\{INPUT(_\d+)?\}\}$/;
/** A file that the executor makes, a name without folder and scheme, or nothing at all. */
const OWN_FILE = /^((\{\{(OUTPUT|PREVIEW)\}\})?[\w.-]*|\/dev\/null)$/;
const SYSTEM_FONT = /^\/system\/fonts(\/[\w.-]*)?$/;
/** The parser passes over these, but a real phone would follow them. */
const UNPARSED = ['-progress', '-protocol_whitelist', '-format_whitelist'];

const isOwnOrInput = (name: string) => OWN_FILE.test(name) || INPUT.test(name);

/** Inside a filter an input is a copy, so it may be written to as well. */
const filterMayOpen: Record<FileKind, (name: string) => boolean> = {
  data: isOwnOrInput,
  font: (name) => isOwnOrInput(name) || SYSTEM_FONT.test(name),
  // These would follow a playlist that an instruction has written, and take no list of formats.
  media: (name) => INPUT.test(name),
  subtitles: (name) => INPUT.test(name),
};

const staysInsideGraph = (graph: string): boolean =>
  parseGraph(graph)
    .flatMap((filter) => namedOptionsOf(filter) ?? [])
    .every(([key, value, file]) => {
      if (file) return filterMayOpen[file](value);
      if (key === 'f' || key === 'format_name') return inputFormats.includes(value);
      return key !== 'format_opts';
    });

function staysInsideGroup({ kind, options, file = '' }: Group): boolean {
  const areOptionsSafe = options.every(([name, value = '']) => {
    const { kind: takes } = lookUp(name);
    if (takes === 'graph') return staysInsideGraph(value);
    return takes === 'path' ? OWN_FILE.test(value) : name !== 'safe';
  });
  if (!areOptionsSafe) return false;
  const format = options.findLast(([name]) => name === 'f')?.[1];
  if (kind !== 'input') return OWN_FILE.test(file) && (!format || outputFormats.has(format));
  if (format === 'lavfi') return staysInsideGraph(file);
  return isOwnOrInput(file) && (!format || inputFormats.includes(format));
}

/** Some versions take whatever follows these for their value, which would turn an input into an output. */
const isAmbiguous = (argument: string, next = '') =>
  /^-auto(rotate|scale)$/.test(argument) && !/^[01]$/.test(next);

/**
 * Whether a command reads nothing but the chat's media and writes nothing but new files. It is read
 * as FFmpeg reads it; an option, filter or format that is not known to be harmless counts as a way out.
 */
export function staysInside(args: string[]): boolean {
  if (args.some((text, at) => UNPARSED.includes(text) || isAmbiguous(text, args[at + 1])))
    return false;
  try {
    const groups = groupsOf(args);
    // As the value of another option, "-i" would be taken for an input by whoever fills the command in.
    const inputs = groups.filter(({ kind }) => kind === 'input');
    const isPlain = inputs.length === args.filter((argument) => argument === '-i').length;
    return isPlain && groups.every(staysInsideGroup);
  } catch {
    return false;
  }
}

const INPUT_LIMITS = [
  ...['-protocol_whitelist', 'file'],
  ...['-format_whitelist', [...inputFormats, 'lavfi'].join()],
];

/**
 * An instruction can write any bytes, a playlist that names the user's files among them, and FFmpeg knows
 * a playlist by its content. So every input is kept to the formats that hold their media themselves.
 */
export const withoutPlaylists = (args: string[]): string[] =>
  args.flatMap((argument) => (argument === '-i' ? [...INPUT_LIMITS, argument] : [argument]));
