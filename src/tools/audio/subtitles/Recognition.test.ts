/*
 * Tests `Recognition` against a fake server and fake timers. `request` answers creation with a
 * counted task id and everything else with `task`, so a test sets the server's answer and then
 * checks the final status and how many tasks were created.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { request } from '@/services/request';
import { uploadToOss } from '@/services/uploads';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { AUDIO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { Recognition } from './Recognition';

vi.mock('@/services/uploads');
// Only `request` is replaced; `errorMessage` from the same module stays real, since the expected
// errors pass through it.
vi.mock('@/services/request', async (original) => ({
  ...(await original<object>()),
  request: vi.fn(),
}));

const file = { kind: AUDIO, path: async () => '/a/voice.m4a', size: async () => 9 } as InputFile;
const done = { task_status: 2, result_srt: [{ start_time: 0, end_time: 900, text: '你好' }] };
let task: object;
let created: number;

beforeEach(() => {
  vi.useFakeTimers();
  created = 0;
  vi.mocked(uploadToOss).mockResolvedValue({ url: 'https://store.example/a', fileSize: 9 });
  vi.mocked(request).mockImplementation(async ({ api }) =>
    api.endsWith('create') ? { task_id: `${++created}` } : task,
  );
});
afterEach(() => vi.useRealTimers());

async function run(recognition: Recognition, answer: object): Promise<string> {
  task = answer;
  recognition.resetRecognition();
  // The start can't finish unless the clock moves, so both run together. 121 s is enough for 120
  // queries, one per second.
  await Promise.all([recognition.start(file, 5), vi.advanceTimersByTimeAsync(121_000)]);
  return recognition.status === 'failed' ? recognition.error : recognition.status;
}

// Only a timeout followed by the same language reuses its task, hence the single 1. Another
// language, a failed task or an empty result needs a new one.
test.each([
  [{ task_status: 1 }, 'zh', '识别超时，请重试', 1],
  [{ task_status: 1 }, 'en', '识别超时，请重试', 2],
  [{ task_status: 3 }, 'zh', '识别失败，请重试', 2],
  [{ task_status: 2 }, 'zh', '未识别到字幕', 2],
])(
  'after %j, another start in "%s" gives the error "%s" and %i tasks in total',
  async (answer, language, error, tasks) => {
    const recognition = new Recognition(new ToolVisit(AUDIO));
    expect(await run(recognition, answer)).toBe(error);
    recognition.setLanguage(language);
    expect([await run(recognition, done), created]).toEqual(['completed', tasks]);
  },
);

test('closing the tool during the upload creates no task', async () => {
  const visit = new ToolVisit(AUDIO);
  // Not awaited yet, so the visit closes while the start is still under way.
  const running = run(new Recognition(visit), done);
  visit.close();
  await running;
  expect(created).toBe(0);
});
