import { constants } from 'node:fs';
import { copyFile } from 'node:fs/promises';
import { dirname } from 'node:path';
import { chineseFont } from '../../../scripts/font.mjs';
import { type NamedOption, namedOptionsOf } from '../../../src/platform/ffmpeg/filterOptions.ts';
import { type FilterOption, parseGraph, writeGraph } from '../../../src/platform/ffmpeg/graph.ts';
import type { FileKind } from '../../../src/platform/ffmpeg/knownFilters.ts';
import { inputFormats } from '../../../src/platform/ffmpeg/knownFormats.ts';
import { fail } from '../fail.ts';
import { fileOf, mediaFileOf } from './paths.ts';
import { probeInput } from './probe.ts';
import { scratchFile } from './scratchFile.ts';
import { inputOf } from './source.ts';

/** Replaces every font of the phone. */
const font = chineseFont() ?? '/system/fonts/NotoSansCJK-Regular.ttc';

const checkedFile: Record<FileKind, (name: string, scratch: string) => Promise<string>> = {
  data: (name) => fileOf(name),
  media: (name) => mediaFileOf(name),
  async font(name) {
    if (/^\/system\/fonts\/?$/.test(name)) return dirname(font);
    return /^\/system\/fonts\/[\w.-]+$/.test(name) ? font : fileOf(name);
  },
  // FFmpeg's subtitles filter accepts any format, so ffprobe checks a copy of the file first.
  async subtitles(name, scratch) {
    const copy = scratchFile(scratch, '');
    await copyFile(await fileOf(name), copy, constants.COPYFILE_FICLONE);
    if (await probeInput(inputOf(copy), scratch)) return copy;
    throw fail('EACCES', `Not a file of subtitles: ${name}`);
  },
};

/** Replaces file names by the checked, real paths. */
async function checkedOptions(options: NamedOption[], scratch: string): Promise<FilterOption[]> {
  const checked = new Map<string, string>();
  for (const [key, value, file] of options) {
    checked.set(key, file ? await checkedFile[file](value, scratch) : value);
  }
  if (options.some(([, , file]) => file === 'media')) {
    checked.set('format_opts', `protocol_whitelist=file:format_whitelist=${inputFormats.join()}`);
  }
  return [...checked];
}

/**
 * Checks a filter graph and rewrites it: only known filters pass, and only files inside the phone.
 */
export async function checkedGraph(graph: string, scratch: string): Promise<string> {
  const filters = parseGraph(graph);
  for (const filter of filters) {
    const named = namedOptionsOf(filter);
    if (named) filter.options = await checkedOptions(named, scratch);
  }
  return writeGraph(filters);
}
