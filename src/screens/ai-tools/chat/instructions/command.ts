import { argumentsOf, groupsOf, lookUp, type Option } from '@/platform/ffmpeg/commandLine';
import { namedOptionsOf } from '@/platform/ffmpeg/filterOptions';
import { type FilterOption, parseGraph, writeGraph } from '@/platform/ffmpeg/graph';
import type { FileKind } from '@/platform/ffmpeg/knownFilters';
import { codecs, inputFormats, outputFormats } from '@/platform/ffmpeg/knownFormats';

const INPUT = /^\{\{INPUT(_\d+)?\}\}$/;
/** Matches the executor's own files, a plain file name, and `/dev/null`. */
const OWN_FILE = /^(?!.*\.\.)((\{\{(OUTPUT|PREVIEW)\}\})?([\w.-]|%\d*d)*|\/dev\/null)$/;
const SYSTEM_FONT = /^\/system\/fonts(\/[\w.-]*)?$/;
/** Options that instructions must not set. */
const RESERVED = ['-progress', '-protocol_whitelist', '-format_whitelist'];

type FileUse = 'input' | 'output' | FileKind;

const isOwnOrInput = (name: string) => OWN_FILE.test(name) || INPUT.test(name);

const mayOpen: Record<FileUse, (name: string) => boolean> = {
  input: isOwnOrInput,
  output: (name) => OWN_FILE.test(name),
  data: isOwnOrInput,
  font: (name) => isOwnOrInput(name) || SYSTEM_FONT.test(name),
  // Only allows input files here, because these filters would open the files listed in a playlist
  // that an instruction has written.
  media: (name) => INPUT.test(name),
  subtitles: (name) => INPUT.test(name),
};

const refuse = (word: string): never => {
  throw new Error(`Not allowed here: ${word}`);
};

const INPUT_LIMITS = [
  ...['-protocol_whitelist', 'file'],
  ...['-format_whitelist', [...inputFormats, 'lavfi'].join()],
];

/**
 * Restricts every input to formats that contain their media. An instruction could otherwise write a
 * playlist that refers to the user's files, which FFmpeg detects by its content.
 */
export const withoutPlaylists = (args: string[]): string[] =>
  args.flatMap((argument) => (argument === '-i' ? [...INPUT_LIMITS, argument] : [argument]));

/**
 * Returns the FFmpeg command of an instruction, with the path that `pathOf` returns for each file.
 * It can only read the chat's media and write new files: options, filters and formats that aren't
 * known to be harmless throw. The command is rebuilt from the parsed parts, so that FFmpeg cannot
 * interpret it differently.
 */
export function writeCommand(
  args: string[],
  pathOf: (name: string, use: FileUse) => string,
): string[] {
  const path = (name: string, use: FileUse) =>
    mayOpen[use](name) ? pathOf(name, use) : refuse(name);

  const filterOption = ([key, value, file]: [string, string, FileKind?]): FilterOption[] => {
    if (key === 'format_opts') return refuse(key);
    if (/^(f|format_name)$/.test(key) && !file && !inputFormats.includes(value)) refuse(value);
    if (!file) return [[key, value]];
    const limits = `protocol_whitelist=file:format_whitelist=${inputFormats.join()}`;
    const opened: FilterOption = [key, path(value, file)];
    return file === 'media' ? [opened, ['format_opts', limits]] : [opened];
  };

  const graph = (text: string) => {
    const filters = parseGraph(text);
    for (const filter of filters) {
      filter.options = namedOptionsOf(filter)?.flatMap(filterOption) ?? filter.options;
    }
    return writeGraph(filters);
  };

  const option = ([name, value]: Option): Option => {
    if (value === undefined) return [name];
    const { kind } = lookUp(name);
    if (name === 'safe' || (kind === 'codec' && !codecs.has(value))) refuse(`-${name} ${value}`);
    if (kind === 'graph') return [name, graph(value)];
    return [name, kind === 'path' ? path(value, 'output') : value];
  };

  const reserved = args.find((argument) => RESERVED.includes(argument));
  if (reserved) refuse(reserved);

  return groupsOf(args, { hasHardware: true }).flatMap(({ kind, options: given, file = '' }) => {
    // Sets the log file of a two-pass encoding, because the default path is not writable.
    const hasPasses = given.some(([name]) => /^pass(:|$)/.test(name));
    const passes: Option[] = hasPasses ? [['passlogfile', 'ffmpeg2pass']] : [];
    const options = argumentsOf([...passes, ...given].map(option));
    if (kind === 'rest') return options;

    const format = given.findLast(([name]) => name === 'f')?.[1];
    if (kind === 'output') {
      if (format && !outputFormats.has(format)) refuse(`-f ${format}`);
      const target = path(file, 'output');
      return [...options, format === 'null' ? '-' : target];
    }
    if (format === 'lavfi') return [...options, ...withoutPlaylists(['-i', graph(file)])];
    if (format && !inputFormats.includes(format)) refuse(`-f ${format}`);
    return [...options, ...withoutPlaylists(['-i', path(file, 'input')])];
  });
}
