import { fail } from '../fail.ts';
import { confine } from '../folder.ts';
import { argumentsOf, type Group, groupsOf, type Option } from './commandLine.ts';
import { guardFilters } from './filters.ts';
import { withFont } from './font.ts';
import { sourceOf } from './source.ts';
import { withSoftwareDecoders, withSoftwareEncoders } from './standIns.ts';
import { guardValue } from './values.ts';

/** The host says how a run reports and which formats and protocols it may use. */
const ofHost =
  /^(nostdin|stdin|stats|nostats|progress|stats_period|loglevel|v|(protocol|format)_whitelist)$/;
/** They take options from files, listen on the network, or let media say which files are meant; so does "tee". */
const refused =
  /^(filter_(complex_)?script|[vasf]?pre|hls_key_info_file|dump_attachment|enable_drefs|use_absolute_path|listen|report)(:|$)/;
const graphs = /^(vf|af|filter|filter_complex|lavfi)(:|$)/;
const texts = /^(metadata|headers|user_agent|user-agent|referer|cookies)(:|$)/;

async function guardOption(option: Option): Promise<Option[]> {
  const [name, value] = option;
  if (ofHost.test(name)) return [];
  if (refused.test(name) || /^tee$/i.test(value ?? '')) {
    throw fail('EACCES', `The phone's FFmpeg takes no -${name}`);
  }
  if (value === undefined) return [option];
  if (graphs.test(name)) {
    const graph = withFont(value);
    await guardFilters(graph);
    return [[name, graph]];
  }
  if (!texts.test(name)) await guardValue(value);
  return [option];
}

async function prepareGroup({ kind, options: given, file = '' }: Group): Promise<string[]> {
  const options = (await Promise.all(given.map(guardOption))).flat();
  const format = options.findLast(([name]) => name === 'f')?.[1];
  if (kind === 'rest') return argumentsOf(options);
  if (kind === 'output') {
    // Nothing is written then, so the name is free.
    const target = format === 'null' ? '-' : await confine(file.replace(/^file:\/\//, ''));
    return [...argumentsOf(withSoftwareEncoders(options)), target];
  }
  const inputOptions = argumentsOf(withSoftwareDecoders(options));
  if (format === 'lavfi') {
    const graph = withFont(file);
    await guardFilters(graph);
    return [...inputOptions, '-i', graph];
  }
  const source = await sourceOf(file, format);
  return [...inputOptions, ...source.options, '-i', source.file];
}

/**
 * The app's arguments as this machine's FFmpeg takes them. A run that could reach a file outside the phone
 * is refused.
 */
export async function prepare(args: string[]): Promise<string[]> {
  return (await Promise.all(groupsOf(args).map(prepareGroup))).flat();
}
