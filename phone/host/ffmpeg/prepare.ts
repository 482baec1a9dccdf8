import { devNull } from 'node:os';
import { extname } from 'node:path';
import {
  argumentsOf,
  groupsOf,
  lookUp,
  type Option,
} from '../../../src/platform/ffmpeg/commandLine.ts';
import {
  codecs,
  outputExtensions,
  outputFormats,
} from '../../../src/platform/ffmpeg/knownFormats.ts';
import { separate } from '../duplicate.ts';
import { fail } from '../fail.ts';
import { amrDecoding } from './amr.ts';
import { checkedGraph } from './filters.ts';
import { fileOf, mediaFileOf } from './paths.ts';
import { sourceOf } from './source.ts';
import { withSoftwareDecoders, withSoftwareEncoders } from './standIns.ts';

/**
 * Translates the app's arguments for this machine's FFmpeg. Only options listed in the `known…`
 * files pass, and FFmpeg gets what was checked: real paths and rewritten graphs and lists.
 */
export async function prepare(args: string[], scratch: string): Promise<string[]> {
  const groups = groupsOf(args);
  const hasGraph = groups.some(({ options }) => options.some(isComplexGraph));
  const prepared: string[] = [];
  for (const { kind, options: given, file = '' } of groups) {
    const options = await checkedOptions(given, scratch);
    const format = options.findLast(([name]) => name === 'f')?.[1];
    if (kind === 'input') {
      const autorotate = !options.some(([name]) => name === 'noautorotate');
      const input =
        format === 'lavfi'
          ? ['-i', await checkedGraph(file, scratch)]
          : await sourceOf(file, scratch, format, { autorotate });
      const decoding = await amrDecoding(input.at(-1)!);
      prepared.push(...argumentsOf(withSoftwareDecoders(options)), ...decoding, ...input);
    } else if (kind === 'output') {
      const output = ['-protocol_whitelist', 'file', await targetOf(file, format)];
      prepared.push(...argumentsOf(withSoftwareEncoders(options, hasGraph)), ...output);
    } else {
      prepared.push(...argumentsOf(options));
    }
  }
  return prepared;
}

const isComplexGraph = ([name]: Option) => name === 'filter_complex' || name === 'lavfi';

async function checkedOptions(given: Option[], scratch: string): Promise<Option[]> {
  // The log of a first pass must outlive the scratch folder of its run. A `passlogfile` in the
  // arguments overrides this one.
  const hasPasses = given.some(([name]) => /^pass(:|$)/.test(name));
  const options: Option[] = hasPasses ? [['passlogfile', 'ffmpeg2pass'], ...given] : given;
  const checked: Option[] = [];
  for (const [name, value] of options) {
    checked.push(value === undefined ? [name] : [name, await checkedValue(name, value, scratch)]);
  }
  return checked;
}

async function checkedValue(name: string, value: string, scratch: string): Promise<string> {
  const { kind } = lookUp(name);
  if (kind === 'graph') return checkedGraph(value, scratch);
  if (kind === 'path') return fileOf(value);
  if (kind === 'codec' && !codecs.has(value)) {
    throw fail('EACCES', `The phone's FFmpeg has no codec ${value}`);
  }
  return value;
}

async function targetOf(name: string, format?: string): Promise<string> {
  if (format !== undefined && !outputFormats.has(format)) {
    throw fail('EACCES', `The phone's FFmpeg writes no format ${format}`);
  }
  // The null format writes no file, so any name will do.
  if (format === 'null') return '-';
  if (name === '/dev/null') return devNull;
  const file = await mediaFileOf(name);
  if (format === undefined && !outputExtensions.has(extname(file).slice(1).toLowerCase())) {
    throw fail('EACCES', `The phone's FFmpeg writes no format with this extension: ${name}`);
  }
  // FFmpeg writes into an existing file, which may be a hard link to another.
  await separate(file);
  return file;
}
