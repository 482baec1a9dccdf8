import { PhoneError } from '../PhoneError';
import { type KnownOption, knownOptions } from './knownOptions';

export type Option = [name: string, value?: string];

/** The options in front of one input or output, and its name; the last group may have none. */
export interface Group {
  kind: 'input' | 'output' | 'rest';
  options: Option[];
  file?: string;
}

/** What the table says of an option such as "c:a:1". */
export function lookUp(name: string): KnownOption {
  const [, base = '', specifier] = /^([\w-]+)(:[\w:#?]+)?$/.exec(name) ?? [];
  const known = knownOptions.get(base);
  if (known && (known.takesSpecifier || !specifier)) return known;
  throw new PhoneError(`The phone's FFmpeg takes no option -${name}`, 'EACCES');
}

/** Takes FFmpeg's arguments apart the way FFmpeg does; an option that is not known is refused. */
export function groupsOf(args: string[]): Group[] {
  const groups: Group[] = [];
  let options: Option[] = [];
  const end = (kind: Group['kind'], file?: string) => {
    groups.push({ kind, options, file });
    options = [];
  };
  for (let at = 0; at < args.length; at++) {
    const argument = args[at]!;
    const name = argument.slice(1);
    if (!argument.startsWith('-') || !name) {
      end('output', argument);
    } else if (name === 'autorotate' || name === 'autoscale') {
      // Some versions want a 0 or 1 after these and some none; all have them on, and know "-no…".
      if (/^[01]$/.test(args[at + 1] ?? '') && args[++at] === '0') options.push([`no${name}`]);
    } else {
      const { kind, isIgnored } = lookUp(name);
      const value = kind === 'switch' ? undefined : args[++at];
      if (kind !== 'switch' && typeof value !== 'string') {
        throw new PhoneError(`No value after ${argument}`, 'EINVAL');
      }
      if (name === 'i') end('input', value);
      else if (!isIgnored) options.push([name, value]);
    }
  }
  end('rest');
  return groups;
}

export const argumentsOf = (options: Option[]): string[] =>
  options.flatMap(([name, value]) => (value === undefined ? [`-${name}`] : [`-${name}`, value]));
