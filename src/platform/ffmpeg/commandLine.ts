import { PhoneError } from '../PhoneError';
import { encoderParameters, type KnownOption, knownOptions } from './knownOptions';

export type Option = [name: string, value?: string];

/** The options before an input or output, and its file name. The last group may have no file. */
export interface Group {
  kind: 'input' | 'output' | 'rest';
  options: Option[];
  file?: string;
}

/** Looks up an option, which may have a stream specifier, such as "c:a:1". */
export function lookUp(name: string): KnownOption {
  const [, base = '', specifier] = /^([\w-]+)(:[\w:#?]+)?$/.exec(name) ?? [];
  const known = knownOptions.get(base);
  if (known && (known.takesSpecifier || !specifier)) return known;
  throw new PhoneError(`The phone's FFmpeg takes no option -${name}`, 'EACCES');
}

/**
 * Checks a list of encoder parameters. Only plain "key=value" pairs are allowed, as all versions of
 * FFmpeg parse those alike.
 */
function checkParameters(option: string, list: string): void {
  const unknown = list.split(':').find((pair) => {
    const [, name = ''] = /^([\w-]+)=[^=\s'\\]*$/.exec(pair) ?? [];
    return !encoderParameters.has(name);
  });
  if (unknown === undefined) return;
  throw new PhoneError(`The phone's FFmpeg takes no ${option} ${unknown}`, 'EACCES');
}

/**
 * Replaces "-vsync", which applied to all outputs and is missing in newer versions, by "-fps_mode"
 * for each output.
 */
const frameModes: Record<string, string> = { '-1': 'auto', 0: 'passthrough', 1: 'cfr', 2: 'vfr' };

/**
 * Parses FFmpeg's arguments as FFmpeg does, and throws for unknown options. Options for a phone's
 * hardware are dropped unless `hasHardware` is set.
 */
export function groupsOf(args: string[], { hasHardware = false } = {}): Group[] {
  const groups: Group[] = [];
  let options: Option[] = [];
  let frameMode: string | undefined;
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
      // Only some versions accept a value of 0 or 1 after these flags. They are on by default, and
      // all versions accept "-no…".
      if (/^[01]$/.test(args[at + 1] ?? '') && args[++at] === '0') options.push([`no${name}`]);
    } else {
      const { kind, isIgnored, isHardware } = lookUp(name);
      const value = kind === 'switch' ? undefined : args[++at];
      if (kind !== 'switch' && typeof value !== 'string') {
        throw new PhoneError(`No value after ${argument}`, 'EINVAL');
      }
      if (kind === 'parameters') checkParameters(argument, value!);
      if (name === 'i') end('input', value);
      else if (name === 'vsync') frameMode = frameModes[value!] ?? value;
      else if (!isIgnored && (hasHardware || !isHardware)) options.push([name, value]);
    }
  }
  end('rest');
  if (frameMode) {
    for (const { kind, options } of groups) {
      if (kind === 'output') options.unshift(['fps_mode', frameMode]);
    }
  }
  return groups;
}

export const argumentsOf = (options: Option[]): string[] =>
  options.flatMap(([name, value]) => (value === undefined ? [`-${name}`] : [`-${name}`, value]));
