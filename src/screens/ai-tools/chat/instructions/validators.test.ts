/*
 * Checks which FFmpeg arguments `validateInstructionSecurity` accepts, without running FFmpeg.
 * Commands are written as one line and split into arguments; the tables cover accepted commands,
 * refusals with an exact message, and refusals by result alone. Another test derives its cases
 * from `fileFilters`, so a file option added there is covered without a change here.
 */
import { expect, it } from 'vitest';
import { fileFilters } from '@/platform/ffmpeg/knownFilters';
import { validateInstructionSecurity } from './validators';

/**
 * Splits at every blank, so no argument in the tables may contain one, not even inside quotes.
 */
const check = (command: string) => validateInstructionSecurity(command.split(' '));
const filter = (graph: string) => `-i {{INPUT}} -vf ${graph} {{OUTPUT}}`;
const encode = (options: string) => `-i {{INPUT}} ${options} -y {{OUTPUT}}`;

it.each([
  '-i {{INPUT}} -profile:v high -an -y {{OUTPUT}}',
  '-i {{INPUT_1}} -i {{INPUT_12}} -filter_complex [0:v]scale=iw/2:-1[a];[a][1:v]overlay out.mp4',
  '-i {{INPUT}} -pass 1 -f null /dev/null',
  '-f lavfi -i anullsrc -t 1 {{PREVIEW}}',
  filter('movie={{INPUT_2}}[m];[in][m]overlay'),
  filter("drawtext=text='1/2':fontfile=/system/fonts/NotoSansCJK-Regular.ttc"),
  filter('sws_flags=lanczos+accurate_rnd;scale=64:-2'),
  '-i {{INPUT}} -filter_complex [0:v]hflip[视频] -map [视频] -vb 800k -vprofile main frame_%03d.png',
  encode('-c:v libvpx-vp9 -speed 4 -tile-columns 2 -mbd rd -trellis 2 -rc-lookahead 20'),
  encode('-x264-params keyint=60:no-scenecut=1 -c:a aac -aac_coder fast -vol 512'),
])('accepts %s', (command) => expect(check(command)).toEqual({ is_valid: true }));

// These messages come from the rules on the raw text, before the command is parsed. In the `movie`
// case, removing quotes and backslashes leaves `http:host/a` after the "=", which starts with
// `http:`.
it.each([
  ['-i HTTPS://a/b.mp4 {{OUTPUT}}', '检测到禁止的协议: https://'],
  ['-i {{INPUT}} -f mp4 tcp:localhost:80', '检测到禁止的协议: tcp:'],
  ['-i file:/sdcard/a.mp4 {{OUTPUT}}', '检测到禁止的协议: file:'],
  [filter("movie='ht\\tp\\:host/a'"), '检测到禁止的协议: http:'],
  ['-i {{INPUT}} -metadata:s:v:0 a=b {{OUTPUT}}', '检测到禁止的协议: data:'],
  ['-i {{INPUT}} a..b', '检测到路径遍历攻击'],
])('rejects %s with a message', (command, error) => expect(check(command).error).toBe(error));

// Many of these pass the text rules and fail only in `writeCommand`. For example, `-metadata`
// takes the following `-i` as its value, which leaves `{{INPUT_2}}` as an output, where inputs are
// refused.
it.each([
  // Files of others
  '-i /sdcard/a.mp4 {{OUTPUT}}',
  '-i /dev/fd/3 {{OUTPUT}}',
  '-i DCIM/Camera/x.png {{OUTPUT}}',
  '-i {{INPUT}} /sdcard/{{OUTPUT}}',
  '-f lavfi -i amovie=/sdcard/a.mp3 {{OUTPUT}}',
  '-f concat -i list.txt {{OUTPUT}}',
  filter('drawtext=textfile=/etc/passwd'),
  filter('drawtext=a:b:\\/etc\\/passwd'),
  filter("subtitles='.''./a.srt'"),
  filter('movie=list.txt:f=concat'),
  filter('sendcmd=c=x'),
  // A playlist that an earlier instruction may have written
  filter('movie=made.mp4'),
  filter('subtitles={{OUTPUT}}.srt'),
  filter('loudnorm=-24:7:-2:0:99:0:-70:0:true:false:none:/sdcard/a'),
  filter('firequalizer=dumpfile=/sdcard/a'),
  encode('-x264-params keyint=60:dump-yuv=x'),
  encode('-x264opts keyint=60:x,stats=x'),
  encode("-x265-params log-level='1:'csv=x"),
  '-i {{INPUT}} -hls_segment_filename x {{OUTPUT}}',
  // Network access by a scheme that isn't listed
  '-i {{INPUT}} -f mpegts srt:host:9000',
  '-i {{INPUT}} -progress tls:host:443 {{OUTPUT}}',
  // The user's original files
  '-i {{INPUT_1}} -y {{INPUT_2}}',
  '-i {{INPUT_1}} -y -metadata -i {{INPUT_2}}',
  '-i {{INPUT}} -passlogfile {{INPUT}} {{OUTPUT}}',
])('rejects %s', (command) => expect(check(command).is_valid).toBe(false));

const PATH = String.raw`\/sdcard\/a`;
/** JavaScript treats these as white space, but FFmpeg doesn't. */
const notBlanks = ['\f', '\v', '\u00a0', '\u3000', '\ufeff'];

// `position` is the option's place among the values that may be given without a name, or -1 if it
// needs its name.
it.each(
  [...fileFilters].flatMap(([name, { leading, files = {} }]) =>
    Object.keys(files).map((key) => [name, key, leading.trim().split(/\s+/).indexOf(key)] as const),
  ),
)('detects a path in any spelling of %s=%s', (name, key, position) => {
  // Empty values fill the places before it: position 2 gives `::` and then the path.
  const byPosition = ':'.repeat(Math.max(0, position)) + PATH;
  const given = position < 0 ? `${key}=${PATH}` : byPosition;
  // Pairs the path with a harmless value in both orders, so it is found whichever duplicate wins.
  // With a sign from `notBlanks`, the second key is a different one to FFmpeg, but trimming in
  // JavaScript would make it override the path.
  const hidden = [
    `${given}:${key}={{INPUT}}`,
    `${key}={{INPUT}}:${key}=${PATH}`,
    `enable=1:${PATH}`,
    `/${key}=${PATH}`,
    ...notBlanks.map((sign) => `${given}:${sign}${key}={{INPUT}}`),
  ];
  // Collects the accepted spellings instead of a boolean, so that a failure shows them.
  const passed = hidden.filter((options) => {
    const graph = `${name}=${options}`;
    return validateInstructionSecurity(['-i', '{{INPUT}}', '-vf', graph, '{{OUTPUT}}']).is_valid;
  });
  expect(passed).toEqual([]);
});

it('reports the unknown option or filter, so that the sender can avoid it', () => {
  expect(check(encode('-hls_base_url x')).logs).toContain('-hls_base_url');
  expect(check(filter('frei0r=x')).logs).toContain('frei0r');
});
