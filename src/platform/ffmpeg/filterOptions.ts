import { PhoneError } from '../PhoneError';
import type { Filter } from './graph';
import { type FileKind, fileFilters, plainFilters } from './knownFilters';
import { words } from './tokens';

export type NamedOption = [key: string, value: string, file?: FileKind];

const noOption = (filter: string, option: string) =>
  new PhoneError(`The phone's filter ${filter} takes no option ${option}`, 'EACCES');

/**
 * Names all options of a filter that can access files, and tells which of them are files. Throws
 * for unknown filters and options.
 */
export function namedOptionsOf({ name, options }: Filter): NamedOption[] | undefined {
  const known = fileFilters.get(name);
  if (!known && !plainFilters.has(name)) {
    throw new PhoneError(`The phone has no filter ${name}`, 'EACCES');
  }
  // Newer versions of FFmpeg read the value of "/key" from a file.
  const [odd] = options.find(([key = 'x']) => !/^\w+$/.test(key)) ?? [];
  if (odd !== undefined) throw noOption(name, odd);
  if (!known) return undefined;

  const { leading, named = '', files = {}, defaults = {} } = known;
  const order = words(leading);
  const plain = words(`${leading} ${named} enable`);
  const given = options.map(
    ([key, value], index) => [key ?? order[index] ?? `#${index + 1}`, value] as const,
  );
  // Reject duplicates: the check might look at one value, and FFmpeg use the other.
  const [twice] =
    given.find(([key], index) => given.findIndex(([other]) => other === key) < index) ?? [];
  if (twice) throw noOption(name, `${twice} twice`);
  return [...new Map([...Object.entries(defaults), ...given])].map(([key, value]) => {
    if (Object.hasOwn(files, key)) return [key, value, files[key]];
    if (plain.includes(key)) return [key, value];
    throw noOption(name, key);
  });
}
