import { constants, existsSync } from 'node:fs';
import { copyFile } from 'node:fs/promises';
import { dirname } from 'node:path';
import { fail } from '../fail.ts';
import { type Filter, type FilterOption, parseGraph, writeGraph } from './graph.ts';
import { type FileFilter, type FileKind, fileFilters, plainFilters } from './knownFilters.ts';
import { inputFormats } from './knownFormats.ts';
import { fileOf, mediaFileOf } from './paths.ts';
import { probeInput } from './probe.ts';
import { scratchFile } from './scratch.ts';
import { inputOf } from './source.ts';
import { words } from './tokens.ts';

/** A font with Chinese characters, where the systems keep one: it stands in for every font of the phone. */
const font =
  [
    '/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc',
    '/usr/share/fonts/noto-cjk/NotoSansCJK-Regular.ttc',
    '/usr/share/fonts/google-noto-sans-cjk-fonts/NotoSansCJK-Regular.ttc',
    '/System/Library/Fonts/PingFang.ttc',
    '/System/Library/Fonts/Hiragino Sans GB.ttc',
    '/Windows/Fonts/msyh.ttc',
  ].find(existsSync) ?? '/system/fonts/NotoSansCJK-Regular.ttc';

const checkedFile: Record<FileKind, (name: string, scratch: string) => Promise<string>> = {
  data: (name) => fileOf(name),
  media: (name) => mediaFileOf(name),
  async font(name) {
    if (/^\/system\/fonts\/?$/.test(name)) return dirname(font);
    return /^\/system\/fonts\/[\w.-]+$/.test(name) ? font : fileOf(name);
  },
  // This filter cannot be kept to some formats, so ffprobe, which can, looks at the file first.
  async subtitles(name, scratch) {
    const copy = scratchFile(scratch, '');
    await copyFile(await fileOf(name), copy, constants.COPYFILE_FICLONE);
    if (await probeInput(inputOf(copy), scratch)) return copy;
    throw fail('EACCES', `Not a file of subtitles: ${name}`);
  },
};

const noOption = (filter: string, option: string) =>
  fail('EACCES', `The phone's filter ${filter} takes no option ${option}`);

/** Every option by its name, and every file by its real path. */
async function checkedOptions(
  { name, options }: Filter,
  { leading, named = '', files = {}, defaults = {} }: FileFilter,
  scratch: string,
): Promise<FilterOption[]> {
  const order = words(leading);
  const plain = words(`${leading} ${named} enable`);
  const given = options.map(
    ([key, value], at) => [key ?? order[at] ?? `#${at + 1}`, value] as const,
  );
  const checked = new Map<string, string>();
  for (const [key, value] of new Map([...Object.entries(defaults), ...given])) {
    if (Object.hasOwn(files, key)) checked.set(key, await checkedFile[files[key]!](value, scratch));
    else if (plain.includes(key)) checked.set(key, value);
    else throw noOption(name, key);
  }
  if (Object.values(files).includes('media')) {
    checked.set('format_opts', `protocol_whitelist=file:format_whitelist=${inputFormats.join()}`);
  }
  return [...checked];
}

/** The graph as FFmpeg is to get it: of known filters, which read and write inside the phone only. */
export async function checkedGraph(graph: string, scratch: string): Promise<string> {
  const filters = parseGraph(graph);
  for (const filter of filters) {
    const known = fileFilters.get(filter.name);
    if (!known && !plainFilters.has(filter.name)) {
      throw fail('EACCES', `The phone has no filter ${filter.name}`);
    }
    // Newer versions read the value of "/key" from a file.
    const [odd] = filter.options.find(([key]) => key && !/^\w+$/.test(key)) ?? [];
    if (odd) throw noOption(filter.name, odd);
    if (known) filter.options = await checkedOptions(filter, known, scratch);
  }
  return writeGraph(filters);
}
