import { fail } from '../fail.ts';

export type Option = [name: string, value?: string];

/** The options in front of one input or output, and its name; the last group may have none. */
export interface Group {
  kind: 'input' | 'output' | 'rest';
  options: Option[];
  file?: string;
}

/** Options that stand alone; every other one takes a value. */
const flags = new Set(
  `y n hide_banner stdin stats benchmark benchmark_all ignore_unknown copy_unknown xerror copyts
start_at_zero shortest re an vn sn dn accurate_seek seek_timestamp autorotate autoscale bitexact
find_stream_info recast_media fix_sub_duration version L formats muxers demuxers codecs decoders encoders
bsfs protocols filters pix_fmts layouts sample_fmts colors hwaccels buildconf`.split(/\s+/),
);
const standsAlone = (name: string) => flags.has(name) || flags.has(name.replace(/^no/, ''));

/** Takes FFmpeg's arguments apart the way FFmpeg does. */
export function groupsOf(args: string[]): Group[] {
  const groups: Group[] = [];
  let options: Option[] = [];
  const end = (kind: Group['kind'], file?: string) => {
    groups.push({ kind, options, file });
    options = [];
  };
  for (let at = 0; at < args.length; at++) {
    const argument = args[at]!;
    if (!argument.startsWith('-') || argument === '-') {
      end('output', argument);
      continue;
    }
    const name = argument.slice(1);
    if (!/^[a-z][\w-]*(:|$)/i.test(name)) throw fail('EINVAL', `Not an option: ${argument}`);
    if (standsAlone(name)) {
      options.push([name]);
      continue;
    }
    const value = args[++at];
    // An option that takes none after all must not hide the next one.
    if (value === undefined || /^-[a-z/]/i.test(value)) {
      throw fail('EINVAL', `No value after ${argument}`);
    }
    if (name === 'i') end('input', value);
    else options.push([name, value]);
  }
  end('rest');
  return groups;
}

export const argumentsOf = (options: Option[]): string[] =>
  options.flatMap(([name, value]) => (value === undefined ? [`-${name}`] : [`-${name}`, value]));
