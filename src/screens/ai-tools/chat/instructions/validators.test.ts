import { expect, it } from 'vitest';
import {
  validateArgument,
  validateInstructionSecurity,
  validatePlaceholderCount,
} from './validators';

const check = (command: string) => validateInstructionSecurity(command.split(' '));
const filter = (graph: string) => `-i {{INPUT}} -vf ${graph} {{OUTPUT}}`;

it.each([
  '-i {{INPUT}} -profile:v high -an -y {{OUTPUT}}',
  '-i {{INPUT_1}} -i {{INPUT_12}} -filter_complex [0:v]scale=iw/2:-1[a];[a][1:v]overlay out.mp4',
  '-i {{INPUT}} -pass 1 -f null /dev/null',
  '-f lavfi -i anullsrc -t 1 {{PREVIEW}}',
  filter('movie={{INPUT_2}}[m];[in][m]overlay'),
  filter("drawtext=text='1/2':fontfile=/system/fonts/NotoSansCJK-Regular.ttc"),
])('lets %s pass', (command) => expect(check(command)).toEqual({ is_valid: true }));

it.each([
  ['-i HTTPS://a/b.mp4 {{OUTPUT}}', '检测到禁止的协议: https://'],
  ['-i {{INPUT}} -f mp4 tcp:localhost:80', '检测到禁止的协议: tcp:'],
  ['-i file:/sdcard/a.mp4 {{OUTPUT}}', '检测到禁止的协议: file:'],
  [filter("movie='ht\\tp\\:host/a'"), '检测到禁止的协议: http:'],
  ['-i {{INPUT}} -metadata:s:v:0 a=b {{OUTPUT}}', '检测到禁止的协议: data:'],
  ['-i {{INPUT}} a..b', '检测到路径遍历攻击'],
])('refuses %s and says why', (command, error) => expect(check(command).error).toBe(error));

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
  '-i {{INPUT}} -metadata -i -y {{OUTPUT}}',
  '-i {{INPUT}} -x264-params dump-yuv=x {{OUTPUT}}',
  '-i {{INPUT}} -hls_segment_filename x {{OUTPUT}}',
  // The network by a scheme that is in no table
  '-i {{INPUT}} -f mpegts srt:host:9000',
  '-i {{INPUT}} -progress tls:host:443 {{OUTPUT}}',
  // The user's own originals
  '-i {{INPUT_1}} -y {{INPUT_2}}',
  '-i {{INPUT_1}} -y -metadata -i {{INPUT_2}}',
  '-i {{INPUT_1}} -y -autorotate -i {{INPUT_2}}',
  '-i {{INPUT}} -passlogfile {{INPUT}} {{OUTPUT}}',
])('refuses %s', (command) => expect(check(command).is_valid).toBe(false));

it('is stricter with a single argument, and counts placeholders', () => {
  expect(validateArgument('a>b;c').error).toBe('检测到非法字符: ;');
  expect(validateArgument('movie={{INPUT_2}}').error_type).toBe('ILLEGAL_PLACEHOLDER');
  expect(validateArgument('{{INPUT_12}}').is_valid).toBe(true);
  expect(validatePlaceholderCount(['{{INPUT}}', '{{OUTPUT}}'], 2).error).toContain(
    '期望 2, 实际 1',
  );
  expect(validatePlaceholderCount(['{{INPUT}}', '/dev/null'], 1).error).toContain('缺少输出');
});
