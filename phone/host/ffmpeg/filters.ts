import { resolve } from 'node:path';
import { fail } from '../fail.ts';
import { font } from './font.ts';
import { readStart } from './lists.ts';
import { readToken } from './tokens.ts';
import { guardValue, workDir } from './values.ts';

/** They open media by themselves, load code, listen on the network or take further commands. */
const refused =
  /^(a?movie|ladspa|lv2|frei0r(_src)?|a?zmq|a?sendcmd|program_opencl|openclsrc|dnn_\w+|derain|sr|asr)$/;

/** Checks a filter graph: whatever its filters read or write lies inside the phone. */
export async function guardFilters(graph: string): Promise<void> {
  for (const { name, options } of filtersOf(graph)) {
    if (refused.test(name)) throw fail('EACCES', `The phone has no filter ${name}`);
    for (const [key, value] of options) {
      const isText = name === 'drawtext' && key === 'text';
      const isFont = name === 'drawtext' && key === 'fontfile' && value === font;
      if (!isText && !isFont) await guardValue(value);
    }
    if (name === 'subtitles' || name === 'ass') guardSubtitles(options);
  }
}

type Options = [key: string | undefined, value: string][];

function* filtersOf(graph: string): Generator<{ name: string; options: Options }> {
  let at = 0;
  while (at < graph.length) {
    // Labels and separators in front of a filter.
    const [between] = /^(\s|[,;]|\[[^\]]*\])*/.exec(graph.slice(at))!;
    at += between.length;
    if (at === graph.length) return;
    const [name, end] = readToken(graph, at, '=,;[');
    const [options, after] = graph[end] === '=' ? readToken(graph, end + 1, '[],;') : ['', end];
    if (after === at || graph[after] === ']') throw fail('EINVAL', `Not a filter graph: ${graph}`);
    // "name@label" gives a filter a name of its own.
    yield { name: name.replace(/@.*/s, ''), options: optionsOf(options) };
    at = after;
  }
}

function optionsOf(text: string): Options {
  const options: Options = [];
  let at = 0;
  while (at < text.length) {
    const [start, key] = /^\s*([\w./-]+)\s*=/.exec(text.slice(at)) ?? [''];
    const [value, end] = readToken(text, at + start.length, ':');
    options.push([key, value]);
    at = end + 1;
  }
  return options;
}

/** FFmpeg reads subtitles from any kind of media, playlists of other files among them. */
function guardSubtitles(options: Options): void {
  for (const [key, name] of options) {
    if (key !== undefined && key !== 'filename' && key !== 'f') continue;
    const start = readStart(resolve(workDir, name), 1 << 20);
    if (/#EXTM3U|ffconcat|<MPD|<CompositionPlaylist|^c=IN /m.test(start)) {
      throw fail('EACCES', `Not subtitles but a list of files: ${name}`);
    }
  }
}
