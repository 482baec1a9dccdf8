/*
 * Exercises uploads from the public functions down to a fake native SDK and a fake server, both of
 * which log their calls. Time is frozen, so expiry and file names can be checked exactly. The
 * credentials cache and the seconds already taken live in their modules and outlast a test, which
 * is why some tests move the clock or depend on the order of their calls.
 */
import { beforeEach, expect, it, vi } from 'vitest';

const phone = vi.hoisted(() => ({
  calls: [] as string[],
  // Replaced by the listener of the latest upload, so a test can send progress events itself.
  progress: (_: object) => {},
  upload: async (_: object): Promise<void> => {},
}));
vi.mock('@/platform/module', () => {
  // Logs a call as its name and up to two arguments, such as "copy <from> <to>".
  const call = (name: string) => async (first: unknown, second: unknown) =>
    void phone.calls.push([name, first, second].filter((part) => part !== undefined).join(' '));
  const modules: Record<string, object> = {
    FileSystem: {
      constants: { cacheDir: '/cache' },
      copy: call('copy'),
      remove: call('remove'),
    },
    RNAliOSS: {
      on: (_: string, listener: (data: object) => void) => {
        phone.progress = listener;
        return { remove: () => phone.calls.push('silence') };
      },
      register: async () => {},
      upload: (options: { objectKey: string; filePath: string }) => {
        phone.calls.push(`upload ${options.filePath}`);
        return phone.upload(options);
      },
    },
  };
  return { module: (name: string) => modules[name] };
});
const server = vi.hoisted(() => ({ calls: [] as string[], data: {} as Record<string, object> }));
vi.mock('../request', () => ({
  request: async ({ api }: { api: string }) => {
    server.calls.push(api);
    // An address without prepared data acts like a lost connection.
    if (!server.data[api]) throw new Error('no network');
    return server.data[api];
  },
}));

import { MainConfigStore } from '../config';
import { Session } from '../user/session';
import { uploadFile, uploadToOss } from '.';

/**
 * Counts from the faked clock, so the result depends on when it is called.
 */
const minutes = (count: number) => Date.now() + count * 60_000;
const oss_info = {
  aliyun: { bucket: 'ali', region: 'r', endpoint: 'oss.example' },
  tencent: { bucket: 'ten', region: 'r' },
  cdn_domain: '',
};
const main = '/api/tamble/main/cc';
const credentials = '/api/oss/temp-token/info';

const upload = (filePath: string, more: object = {}) =>
  uploadToOss({ apiSource: 'aliyun', objectKey: 'k', filePath, ...more });

beforeEach(() => {
  // Has to come before the credentials are built, as their expiry is reckoned from this time.
  vi.useFakeTimers({ now: 1_700_000_000_000 });
  phone.calls = [];
  phone.upload = async () => {};
  server.calls = [];
  server.data = {
    [main]: { oss_info },
    [credentials]: { oss_temp_token_info: { expired_time: minutes(3) } },
  };
  // The store is shared between tests; without this, a config loaded earlier would hide the
  // loading.
  MainConfigStore.shared().ossConfig = null;
});

it('loads a missing config once for concurrent uploads', async () => {
  const { data } = server;
  // With no answers at all, the upload fails with the message about the missing config, not with
  // the network error.
  server.data = {};
  await expect(upload('/a.png')).rejects.toThrow('OSS 配置未初始化，请确保 main/cc 接口已请求');
  server.calls = [];
  server.data = data;
  await Promise.all([upload('/a.png'), upload('/b.png')]);
  expect(server.calls.filter((api) => api === main)).toHaveLength(1);
});

it('renews credentials a minute before they expire, and after a refusal', async () => {
  // Lets credentials of other tests expire.
  vi.setSystemTime(minutes(10));
  // The first upload fetches these and the second reuses them, with three minutes left. At 2.5
  // minutes only half a minute remains, so the third fetches again.
  server.data[credentials] = { oss_temp_token_info: { expired_time: minutes(3) } };
  await upload('/a.png');
  await upload('/a.png');
  vi.setSystemTime(minutes(2.5));
  await upload('/a.png');
  expect(server.calls.filter((api) => api === credentials)).toHaveLength(2);

  // The cached credentials are still the ones with half a minute left, which makes the next upload
  // the third fetch. The refusal then drops valid credentials, and the upload after it makes the
  // fourth.
  server.data[credentials] = { oss_temp_token_info: { expired_time: minutes(60) } };
  await upload('/a.png');
  phone.upload = () => Promise.reject(new Error('HTTP 403'));
  await expect(upload('/a.png')).rejects.toThrow('HTTP 403');
  phone.upload = async () => {};
  await upload('/a.png');
  expect(server.calls.filter((api) => api === credentials)).toHaveLength(4);
});

it("reports only its own file's progress, and returns URL and size", async () => {
  const percents: number[] = [];
  phone.upload = async () => {
    // Ignored because of its key; otherwise 100 would appear among the percentages.
    phone.progress({ objectKey: 'other', currentSize: 1, totalSize: 1 });
    phone.progress({ objectKey: 'k', currentSize: 0, totalSize: 0 });
    phone.progress({ objectKey: 'k', currentSize: 333, totalSize: 1000 });
  };
  const result = await upload('/a.png', {
    onProgress: (percent: number) => percents.push(percent),
  });
  expect(result).toEqual({ url: 'https://ali.oss.example/k', fileSize: 1000 });
  expect(percents).toEqual([33]);
});

it('uploads content URLs from temporary copies, and deletes those', async () => {
  // Rejects with a plain string, which the upload has to turn into an Error.
  phone.upload = () => Promise.reject('refused');
  const photo = 'content://media/external/7';
  // Both copies are made at the same frozen millisecond, so only the running counter in their
  // names keeps them apart.
  const both = [upload(photo), upload(photo, { assetIsVideo: true })];
  const outcomes = await Promise.allSettled(both);
  expect(outcomes).toMatchObject([{ reason: new Error('阿里云 OSS 上传失败') }, {}]);
  // Takes the destination from each logged copy; other calls yield an empty array, which `flatMap`
  // drops.
  const copies = phone.calls.flatMap((call) => /^copy \S+ (\S+)/.exec(call)?.[1] ?? []);
  expect(new Set(copies).size).toBe(2);
  // The URL has no extension, so the first copy falls back to "jpg".
  expect(copies.map((copy) => copy.split('.')[1])).toEqual(['jpg', 'mp4']);
  for (const copy of copies) expect(phone.calls).toContain(`remove ${copy}`);
});

it('gives every upload a unique name', async () => {
  const keyOf = async (filePath: string, more = {}) =>
    (await uploadFile({ filePath, scene: 'feedback', ...more })).url.split('example/')[1]!;
  Session.shared().setUserInfo({ user_code: 'U' });
  // The clock stands still, so the seconds in these names advance only because the folder's
  // previous second is taken.
  expect(await keyOf('/x/a.PNG')).toBe('userdata/feedback/U_1700000000.PNG');
  // The last dot belongs to a directory, so "y/a" is rejected as an extension.
  expect(await keyOf('/x.y/a')).toBe('userdata/feedback/U_1700000001.jpg');
  // Another folder counts its own seconds and starts again at the current one.
  expect(await keyOf('/a', { scene: 'ai-video-split', assetIsVideo: true })).toBe(
    'userdata/video-shot/U_1700000000.mp4',
  );
  Session.shared().clearUserInfo();
  // Without a user the name gets a random part, yet it still takes the folder's next second,
  // 1700000002.
  expect(await keyOf('/a.png')).toMatch(
    /^userdata\/feedback\/unknown_1700000002_[0-9a-f]{8}\.png$/,
  );
});
