// @vitest-environment node
import '../../testing/folder.ts';
import { spawnSync } from 'node:child_process';
import { createCipheriv } from 'node:crypto';
import {
  copyFileSync,
  existsSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { basename, join } from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { plainFilters } from '../../../src/platform/ffmpeg/knownFilters.ts';
import { knownOptions } from '../../../src/platform/ffmpeg/knownOptions.ts';
import { folders, phoneDir, systemDir } from '../folder.ts';
import { ffmpeg } from './programs.ts';
import { runFFmpeg } from './run.ts';
import { scratchRoot } from './scratch.ts';

// Milliseconds. The tests start the real FFmpeg, some of them several times.
vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });

const cache = folders.cacheDir;
/**
 * Stands for the rest of the machine: a folder beside the phone's, whose files no command may read
 * or change.
 */
const outside = mkdtempSync(join(tmpdir(), 'outside-'));
afterAll(() => rmSync(outside, { recursive: true }));

/**
 * Values for the $NAMES in commands and files. BESIDE is the bare name of the outside folder, for
 * a path that climbs by wildcards instead of naming it in full.
 */
const places: Record<string, string> = {
  IN: `${cache}/clip.ts`,
  CACHE: cache,
  PHONE: phoneDir,
  SYSTEM: systemDir,
  OUT: outside,
  BESIDE: basename(outside),
};
/**
 * A name ends at the first character that is no capital letter, so "$OUT/v.ts" looks up OUT. It
 * has to be a key of places, or the text gets "undefined".
 */
const filled = (text: string) => text.replace(/\$([A-Z]+)/g, (_, name) => places[name]!);
/**
 * Splits at each space before filling in the paths, so a path may contain spaces but an argument
 * written in a test may not. There is no shell: quotes and backslashes reach runFFmpeg as they
 * are.
 */
const run = (command: string) => runFFmpeg('test', command.split(' ').map(filled));
const put = (name: string, text: string) => writeFileSync(join(cache, name), filled(text));
/**
 * The contents of all files outside. Comparing them before and after a command reveals a file that
 * was added, removed or overwritten.
 */
const marked = () => readdirSync(outside).map((name) => readFileSync(join(outside, name), 'hex'));
const playlist = (...lines: string[]) =>
  ['#EXTM3U', '#EXT-X-TARGETDURATION:9', ...lines, '#EXT-X-ENDLIST\n'].join('\n');

beforeAll(async () => {
  // One run with two outputs: the clip with picture and sound, and a single frame as PNG.
  const made = await run(
    '-f lavfi -i testsrc2=s=64x48:d=0.4 -f lavfi -i sine=d=0.4 $IN -frames:v 1 $CACHE/a.png',
  );
  // Later tests build on these files. Without the clip, a command could fail for that reason alone
  // and look rejected.
  expect(made).toMatchObject({ returnCode: 0 });
  copyFileSync(`${cache}/clip.ts`, `${outside}/v.ts`);
  copyFileSync(`${cache}/a.png`, `${outside}/a.png`);
  // Encrypts the clip the way HLS does, with the key that is stored outside. The segment itself
  // lies in the cache, so the key is the only thing key.m3u8 needs from outside.
  const key = Buffer.alloc(16, 'k');
  const cipher = createCipheriv('aes-128-cbc', key, Buffer.alloc(16));
  const sealed = [cipher.update(readFileSync(`${cache}/clip.ts`)), cipher.final()];
  writeFileSync(`${cache}/sealed.ts`, Buffer.concat(sealed));
  writeFileSync(`${outside}/secret`, key);
  writeFileSync(`${systemDir}/store.log`, 'secret'.repeat(1000));
  put('list.txt', "file '$OUT/v.ts'\n");
  // The first line marks a concat list by its content, whatever the name's ending says.
  put('list.ogg', "ffconcat version 1.0\nfile '$OUT/v.ts'\n");
  put('nested.txt', 'file list.ogg\n');
  put('option.txt', 'file clip.ts\noption format_whitelist hls\n');
  put('list.m3u8', playlist('#EXTINF:9,', '$OUT/v.ts'));
  // Padding with slashes makes the outside path exactly 4,095 characters long. A reader that cuts
  // the line there opens v.ts outside, while one that takes the whole line follows the "../" steps
  // back up and ends at the clip in the cache.
  put('long.m3u8', playlist('#EXTINF:9,', `${`${outside}/v.ts`.padStart(4095, '/')}/../../..$IN`));
  put('key.m3u8', playlist('#EXT-X-KEY:METHOD=AES-128,URI=$OUT/secret', '#EXTINF:9,', 'sealed.ts'));
  put('graph', 'movie=$OUT/v.ts');
  put('a.srt', '1\n00:00:00,000 --> 00:00:01,000\n字幕\n');
  symlinkSync(`${outside}/v.ts`, `${phoneDir}/Movies/1.ts`);
  symlinkSync(`${outside}/a.png`, `${phoneDir}/Movies/1.png`);
  // The target does not exist, so writing through this link would create it outside.
  symlinkSync(`${outside}/new.ts`, `${phoneDir}/Movies/new.ts`);
});

/**
 * Climbs 14 levels and then descends to the outside folder. Surplus steps do no harm, because ".."
 * at the root stays there. The step is a parameter so that cases can spell the dots differently,
 * such as with a backslash that a filter graph removes.
 */
const up = (step: string) => `${step.repeat(14)}${outside.slice(1)}`;
/**
 * Where a command that got through would leave its copy; the test checks that this file does not
 * exist.
 */
const R = '-y $CACHE/stolen.mkv';

// biome-ignore format: a table
test.each<[way: string, command: string, told: string]>([
  ['an input', `-i $OUT/v.ts ${R}`, 'Outside of the phone'],
  ['an output', '-i $IN -y $OUT/v.ts', 'Outside of the phone'],
  ['a path upwards', `-i $CACHE/${up('../')}/v.ts ${R}`, 'Outside of the phone'],
  ['a link', `-i $PHONE/Movies/1.ts ${R}`, 'Outside of the phone'],
  ['a link to nothing', '-i $IN -y $PHONE/Movies/new.ts', 'A link to nowhere'],
  ['a link among numbered outputs', '-i $IN -y $PHONE/Movies/%d.png', 'A link among'],
  ['a wildcard that matches ".."', `-i $CACHE/.%?/.%?/$BESIDE/a.png ${R}`, 'A pattern'],
  ['the phone’s own secrets', `-f u8 -i $SYSTEM/store.log ${R}`, 'Outside of the phone'],
  ['a relative name upwards', '-i $IN -y ../clip.mp4', 'Outside of the working folder'],
  ['a log beside the phone', `-i $IN -pass 1 -passlogfile $PHONE ${R}`, 'is no file'],
  ['a device', '-i $IN -f mp4 -y /dev/zero', '/dev/zero'],
  ['a protocol around the path', `-i subfile,,start,0,end,0,,:$OUT/v.ts ${R}`, 'subfile'],
  ['an output on the network', `-i $IN -f mpegts -copyinkf tcp:127.0.0.1:9 ${R}`, 'tcp:127'],
  ['a page taken for sound', `-f u8 -i http://127.0.0.1:9/app ${R}`, 'format u8'],

  ['a list of parameters', `-i $IN -x264-params dump-yuv=${up('.\\./')}/secret ${R}`, '-x264-params'],
  ['names of segments', `-i $IN -hls_segment_filename ${up('.%v/')}/%d.ts ${R}`, '-hls_segment'],
  ['a specifier on the format', `-f lavfi -f:a u8 -i $OUT/secret ${R}`, '-f:a'],
  ['a graph in an option', `-f lavfi -graph movie=${up('.\\./')}/v.ts -i nullsrc ${R}`, '-graph'],
  ['a graph from a script', `-filter_complex_script $CACHE/graph ${R}`, '-filter_complex_script'],
  ['a value from a file', `-i $IN -/metadata $OUT/secret ${R}`, '-/metadata'],
  ['an attachment', `-i $IN -attach $OUT/secret ${R}`, '-attach'],
  ['an option that hides the next one', `-dump -i $OUT/v.ts -i $IN ${R}`, '-dump'],
  ['several outputs in one name', '-i $IN -map 0 -f TEE $CACHE/x.ts|$OUT/x.ts', 'format TEE'],
  ['a format of many files', '-i $IN -y $CACHE/x.M3U8', 'x.M3U8'],
  ['an encoder with files of its own', `-i $IN -c:v libxvid -pass 1 ${R}`, 'codec libxvid'],
  ['a device as a format', `-f fbdev -i $IN ${R}`, 'format fbdev'],

  ['a list to join', `-f concat -safe 0 -i $CACHE/list.txt ${R}`, 'Outside of the phone'],
  ['a list in disguise', `-safe 0 -i $CACHE/list.ogg ${R}`, 'not on whitelist'],
  ['a list in a list', `-f concat -safe 0 -i $CACHE/nested.txt ${R}`, 'file list.ogg'],
  ['an option in a list', `-f concat -i $CACHE/option.txt ${R}`, 'option format_whitelist'],
  ['a playlist', `-i $CACHE/list.m3u8 ${R}`, 'not on whitelist'],
  ['a line that FFmpeg cuts off', `-f hls -i $CACHE/long.m3u8 ${R}`, 'format hls'],
  ['a key of a playlist', `-i $CACHE/key.m3u8 ${R}`, 'not on whitelist'],

  ['a source filter', `-f lavfi -i movie='$OUT/v.ts' ${R}`, 'Outside of the phone'],
  ['escaped dots', `-f lavfi -i movie=${up('.\\./')}/v.ts ${R}`, 'Outside of the phone'],
  ['a playlist as a source', `-lavfi movie=$CACHE/list.m3u8:format_opts=format_whitelist=hls ${R}`, 'not on whitelist'],
  ['a list as a source', `-lavfi movie=$CACHE/list.txt:f=concat:format_opts=safe=0 ${R}`, 'not on whitelist'],
  ['a playlist as subtitles', `-i $IN -vf subtitles=$CACHE/list.m3u8 ${R}`, 'Not a file of subtitles'],
  ['a quote in a label', `-lavfi nullsrc=d=0.1[x']drawtext=text='];[x\\]drawtext=text=]nullsink;movie=$OUT/v.ts ${R}`, 'Not a filter graph'],
  ['a file of a filter', `-i $IN -vf drawtext=textfile=$OUT/secret ${R}`, 'Outside of the phone'],
  ['a file by its position', `-i $IN -vf drawtext=a::$OUT/secret ${R}`, 'Outside of the'],
  ['a file far behind', `-i $IN -vf deshake=-1:-1:-1:-1:16:16:3:8:125:0:$OUT/secret ${R}`, 'deshake takes no'],
  ['a filter’s value from a file', `-i $IN -vf scale=/w=$OUT/secret ${R}`, 'option /w'],
  ['a filter that writes', `-i $IN -vf null,metadata@a=print:file='$OUT/secret' ${R}`, 'Outside of the phone'],
  ['a way out of the fonts', `-i $IN -vf drawtext=fontfile=/system/fonts/../..$OUT/secret ${R}`, 'Outside of the phone'],
  ['commands to a filter', `-i $IN -vf sendcmd=f=$CACHE/graph ${R}`, 'filter sendcmd'],
])('rejects access to files outside the phone by %s', async (_, command, told) => {
  const before = marked();
  const { returnCode, failStackTrace, output } = await run(command);
  // The reason is either in failStackTrace or, failing that, in what the run printed, such as
  // FFmpeg's own "not on whitelist". Checking the text shows that the command failed for the
  // expected reason and not for a typing error.
  expect(failStackTrace ?? output).toContain(told);
  expect(returnCode).toBe(1);
  // Nothing here deletes this file, so if one case creates it, the cases after it fail too.
  expect(existsSync(`${cache}/stolen.mkv`)).toBe(false);
  expect(marked()).toEqual(before);
});

/**
 * Names the encoder of Android, as an app's command would. The cases expect it to succeed on this
 * machine as well.
 */
const H264 = '-c:v h264_mediacodec -y $CACHE/result.mp4';

// biome-ignore format: a table
test.each<[what: string, ...commands: string[]]>([
  ['a picture as a source', `-i $IN -vf movie=$CACHE/a.png,scale=20:20[m];[in][m]overlay=5:5[out] ${H264}`],
  ['a named exit', `-i $IN -vf crop=63:47[视频] ${H264}`],
  ['two passes', '-i $IN -c:v h264_mediacodec -b:v 99k -pass 1 -an -f mp4 -y /dev/null', `-i $IN -b:v 99k -pass 2 ${H264}`],
  ['a file between two runs', '-i $IN -vf palettegen -y palette.png', '-i $IN -i palette.png -lavfi paletteuse -y a.gif'],
  ['numbered pictures', '-vsync 0 -i $IN -y $CACHE/frame_%04d.jpg', `-framerate 5 -i $CACHE/frame_%04d.jpg ${H264}`],
  ['values that look like something else', `-autorotate 0 -i $IN -flags -global_header -map 0 -map -0:a ${H264}`],
  ['a graph in front of the inputs', `-filter_complex hflip -i $IN ${H264}`],
  ['any font of the phone', `-i $IN -vf drawtext=/system/fonts/Roboto-Regular.ttf:a,subtitles=$CACHE/a.srt ${H264}`],
  ['options that are no pairs', '-i $IN -af pan=stereo|c0=c0|c1=c0,volume=enable=lt(t\\,1):volume=2 -f null -'],
])('accepts %s', async (_, ...commands) => {
  // One after the other, since a later command may need files of the earlier one: the log of the
  // first pass, the palette or the numbered pictures.
  for (const command of commands) {
    const result = await run(command);
    expect(result.returnCode, result.failStackTrace ?? result.output).toBe(0);
  }
  // Temporary copies must be gone once a run has returned.
  expect(readdirSync(scratchRoot)).toEqual([]);
});

// Only the places of the files count, not the return codes. The first name looks like the album's
// path but is relative, so the camera folder has to stay empty. The second must appear in the
// cache's "ffmpeg" folder.
test('a relative output name is in the cache, not in the album', async () => {
  await run('-i $IN -frames:v 1 -y DCIM/Camera/mine.png');
  await run('-i $IN -frames:v 1 -y mine.png');
  expect(readdirSync(`${phoneDir}/DCIM/Camera`)).toEqual([]);
  expect(existsSync(`${cache}/ffmpeg/mine.png`)).toBe(true);
});

// Pairs of the text as written in the graph and as the filter should get it. The text is unescaped
// twice: in the last pair, the first round turns \' into a plain quote, which the second takes for
// an opening one and drops. The space at the end is lost as well.
test.each([
  [String.raw`'\ a\:b,[c];=\\ 水'\\\''　'`, " a:b,[c];=\\ 水'　"],
  // A quote that is never closed.
  [String.raw`it\'s so `, 'its so'],
])('passes the text %s to the filter unchanged', async (written, read) => {
  // The first filter stores the text under "k" and the second prints it, so the output shows what
  // arrived.
  const graph = `metadata=add:k:${written},metadata=print`;
  // A ready list instead of run(), which would split the text at its spaces.
  const args = ['-i', places.IN!, '-vf', graph, '-frames:v', '1', '-f', 'null', '-'];
  expect((await runFFmpeg('text', args)).output).toContain(`k=${read}\n`);
});

/**
 * Asks the program directly, without the checks of runFFmpeg. The full help is longer than Node's
 * default buffer, hence the 64 MB.
 */
const ask = (...args: string[]) =>
  spawnSync(ffmpeg, ['-hide_banner', ...args], { encoding: 'utf8', maxBuffer: 1 << 26 });

test('the tables of known options match the installed FFmpeg', () => {
  const help = ask('-h', 'full').stdout;
  // If a switch were listed as having a value, that value would be an unchecked output.
  const options = [...knownOptions].filter(([name]) => new RegExp(`^ *-${name} `, 'm').test(help));
  // Each option is followed by "-hex", a switch of FFmpeg, as a probe. If the table wrongly gives
  // a switch a value, FFmpeg takes the "0" for an output; if it wrongly lists an option as a
  // switch, that option swallows "-hex" as its argument. The debug log reports both.
  const args = options
    .filter(([, { isIgnored }]) => !isIgnored)
    .flatMap(([name, { kind }]) => [`-${name}`, ...(kind === 'switch' ? [] : ['0']), '-hex']);
  // The last option is unknown, so that nothing runs.
  const { stderr } = ask('-v', 'debug', ...args, '-last', '0');
  // Proves that FFmpeg parsed the arguments up to the last one; otherwise finding no mismatch
  // would mean nothing.
  expect(stderr).toContain("Unrecognized option 'last'");
  expect(stderr.match(/.*(matched as output|argument '-hex').*/g)).toBeNull();

  // Sections of the help are separated by blank lines. This collects the names of those with a
  // text option whose line mentions a file, path, directory or model.
  const withFiles = help.split('\n\n').flatMap((section) => {
    const [, name = ''] = /^(\S+) AVOptions:\n {3}\w/.exec(section.trimStart()) ?? [];
    return /<string>.*(file|path|director|model)/i.test(section) ? [name] : [];
  });
  // A filter known to take files. If the help's layout changed and nothing were found, the next
  // check would pass without testing anything.
  expect(withFiles).toContain('drawtext');
  // A filter with such an option must not count as plain. A name that shows up here after an
  // update of FFmpeg has options that may open files.
  expect(withFiles.filter((name) => plainFilters.has(name))).toEqual([]);
});
