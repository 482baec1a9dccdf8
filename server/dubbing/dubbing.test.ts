// @vitest-environment node
import { afterAll, beforeAll, expect, it } from 'vitest';
import { startServer } from '../testing.ts';
import { readNumber } from './words.ts';

let server: Awaited<ReturnType<typeof startServer>>;
let token: string;

beforeAll(async () => {
  server = await startServer();
  const phone = '13800001800';
  await server.call('/api/user/phone-sms/send', { phone });
  const login = await server.call<{ token_info: { token: string } }>('/api/user/login/phone-sms', {
    info: { phone, auth_data: { code: '1234' } },
  });
  token = login.data.token_info.token;
});
afterAll(() => server.stop());

/**
 * Asks for PCM by default, so that `hear` can read the samples without skipping a header.
 */
const create = (text: string, more: object = {}) =>
  server.call<{ task_id: string }>('/api/peiyin/task/create', {
    token,
    text,
    voice_id: 'yunxi',
    audio_type: 'pcm',
    ...more,
  });

/**
 * Returns the duration and the longest silence of the result, both in seconds, and its subtitles.
 */
async function hear(text: string, more: object = {}) {
  // Has to precede `create`: the result is queried just once below, without polling, so the task
  // must have ended by then.
  await fetch(`${server.address}/next-task`, { method: 'POST', body: 'end=instant' });
  const { task_id } = (await create(text, more)).data;
  const { data } = await server.call<{
    fail_reason?: string;
    result_url: string;
    srt_url?: string;
  }>('/api/peiyin/task/query', { token, task_id });
  if (data.fail_reason) throw new Error(data.fail_reason);
  // Signed 16-bit samples, 24,000 per second on one channel, so 48,000 of them last 2 seconds.
  const samples = new Int16Array(await (await fetch(data.result_url)).arrayBuffer());
  let [quiet, longest] = [0, 0];
  for (const sample of samples) {
    // Amplitudes below 50 of 32,767 count as silence. A louder sample starts the count again.
    quiet = Math.abs(sample) < 50 ? quiet + 1 : 0;
    longest = Math.max(longest, quiet);
  }
  const subtitles = data.srt_url && (await (await fetch(data.srt_url)).text());
  return { seconds: samples.length / 24000, silence: longest / 24000, subtitles };
}

it('renders pauses with their exact length, and subtitles without tags', async () => {
  const text = '银行[p=d]hang2[p]。[b=t]2000ms[b][b=a]YYDS#永远的神[b]\n';
  const { silence, subtitles } = await hear(text, { gen_srt: true });
  expect(silence).toBeCloseTo(2, 1);
  // The subtitle shows YYDS, not the alias that is spoken. It starts in second 2, because the
  // pause comes after a short first sentence.
  expect(subtitles).toMatch(/^1\n00:00:00,000 --> \S+\n银行。\n\n2\n00:00:02,\S+ --> \S+\nYYDS\n$/);
});

it.each(['\n', '[b=t]300ms[b]\n', '[j=v]，#50[j]。[b=t]300ms[b]'])(
  'ends a subtitle at %j',
  async (end) => {
    const { subtitles } = await hear(`一${end}二${end}`, { gen_srt: true });
    expect(subtitles).toMatch(/^1\n.+\n一.*\n\n2\n.+\n二.*\n$/);
  },
);

// The quote belongs to the first subtitle even if a pause or a line break separates it from the
// full stop.
it.each(['“好。”他说。', '“好。[b=t]300ms[b]”他说。', '“好。\n”他说。'])(
  'keeps the closing quote of %j in its subtitle',
  async (text) => {
    const { subtitles } = await hear(text, { gen_srt: true });
    expect(subtitles).toMatch(/^1\n.+\n“好。”\n\n2\n.+\n他说。\n$/);
  },
);

// These texts pass creation. The error is the task's `fail_reason`, which `hear` throws.
it.each(['。。。', '😀', '[b=t]300ms[b]'])('rejects %s, which has no speech', async (text) => {
  await expect(hear(text)).rejects.toThrow('文案中没有可以朗读的内容');
});

it('speaks aliases, follows the speed, and mixes in effects and music', async () => {
  const words = '今天天气真是不错';
  const { seconds } = await hear(words);
  // Equal lengths show that the alias is spoken instead of 好.
  expect((await hear(`[b=a]好#${words}[b]`)).seconds).toBe(seconds);
  // Double speed would ideally halve the length. The limit of 0.7 leaves a margin.
  expect((await hear(`[j=t]${words}#2[j]`)).seconds).toBeLessThan(seconds * 0.7);
  const effect = '[s=e]d=1#n=a#vl=100#bt=500ms#et=2000ms[s]';
  // The effect plays from 500 to 2000 ms of its file, which adds 1.5 seconds.
  expect((await hear(words + effect)).seconds).toBeCloseTo(seconds + 1.5, 1);
  const music = { background_music_id: 1, bg_start_delay: 3, bg_end_time: 1, bg_loop: 1 };
  const mixed = await hear(words, music);
  expect(mixed.seconds).toBeCloseTo(seconds + 3, 1);
  // The speech starts 3 seconds late, so without music in that gap the longest silence would be
  // about 3.
  expect(mixed.silence).toBeLessThan(1);
});

// In order: an unclosed tag, one closed by another kind, a nested one, a fractional pause and an
// empty pronunciation. All fail at creation, not in the task.
it.each(['[b=t]25', '[j=t]快#1.5[b]', '[j=v]外[j=t]内#2[j]#50[j]', '[b=t]1.5ms[b]', '字[p=d][p]'])(
  'rejects %s',
  async (text) => expect((await create(text)).code).toBe(400),
);

it.each([
  ['15', '十五'],
  ['2024', '二千零二十四'],
  ['100050.14', '十万零五十点一四'],
])('speaks %s as %s', (digits, reading) => expect(readNumber(digits).numerical).toBe(reading));
