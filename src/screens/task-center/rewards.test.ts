import { afterEach, beforeEach, expect, it, vi } from 'vitest';

const fake = vi.hoisted(() => ({
  /** Responses by the end of the path. Other requests fail with a lost connection. */
  answers: {} as Record<string, () => unknown>,
  calls: [] as string[],
  shown: [] as string[],
  ready: [] as string[],
  emit: (_eventType: string) => {},
  upload: vi.fn(),
}));

vi.mock('@/services/request/send', () => ({
  async send({ api }: { api: string }) {
    const path = api.replace('/api/task/', '');
    fake.calls.push(path);
    if (!fake.answers[path]) throw new TypeError('Failed to fetch');
    return { code: 200, data: await fake.answers[path]() };
  },
}));
vi.mock('@/services/uploads', () => ({ uploadFile: fake.upload }));
vi.mock('@/platform/module', async (original) => {
  const real = await original<typeof import('@/platform/module')>();
  const ads = {
    on(_: string, listener: (event: object) => void) {
      fake.emit = (eventType) => listener({ eventType });
    },
    showVideoAd: async () => fake.shown.push('video'),
    showChapingAd: async () => fake.shown.push('chaping'),
    isVideoAdReady: async () => fake.ready.includes('video'),
    isChapingAdReady: async () => fake.ready.includes('chaping'),
  };
  return {
    module: (name: Parameters<typeof real.module>[0]) =>
      name === 'RNGroMoreAd' ? ads : real.module(name),
  };
});

import { emitLifecycle } from '@/services/lifecycle';
import { drawOverlaysWith, type LoadingOptions } from '@/services/overlays';
import { clearStorage, getStorage, setStorage } from '@/services/storage';
import { TimeLimitedController } from './activity/TimeLimitedController';
import { AdController } from './ads/AdController';
import { WatchBannerController } from './banner/WatchBannerController';
import { CreditsCenterController } from './credits-center/CreditsCenterController';
import { ExperienceTaskController } from './experience/ExperienceTaskController';
import { groupByMonth } from './records/CreditsListStore';
import { SignController } from './sign-in/SignController';
import { WatchVideoController } from './watch-ads/WatchVideoController';

let toasts: string[];
let holds: LoadingOptions[];
const settle = (ms = 0) => vi.advanceTimersByTimeAsync(ms);
const task = (user_count: number, task_extra_config = {}) => ({
  task_info: { total_count: 3, user_count, task_extra_config },
});

beforeEach(() => {
  vi.useFakeTimers();
  clearStorage();
  Object.assign(fake, { answers: {}, calls: [], shown: [], ready: [] });
  toasts = [];
  holds = [];
  drawOverlaysWith({
    showToast: (text) => void toasts.push(text),
    showLoading: (options = {}) => void holds.push(options),
    hideLoading: () => void holds.pop(),
  });
});
afterEach(() => void vi.useRealTimers());

it('banners receive clicks after another advertisement was shown, until they are removed', () => {
  const heard: string[] = [];
  const ads = AdController.shared();
  const [removeOlder, removeNewer] = ['older', 'newer'].map((name) =>
    ads.addBanner({ onBannerClicked: () => heard.push(name) }),
  );
  ads.showVideoAd({ onSuccess: () => heard.push('video') });
  fake.emit('onBannerClicked');
  removeOlder!();
  for (const type of ['onBannerClicked', 'onChapingClosed', 'onVideoAdClosed']) fake.emit(type);
  removeNewer!();
  expect(heard).toEqual(['newer', 'older', 'newer', 'video']);
});

it.each([
  ['the video, when nothing is ready', {}, [], ['onVideoAdClosed'], ['video'], 25],
  ['the interstitial, when it alone is', {}, ['chaping'], ['onChapingClosed'], ['chaping'], 15],
  ['the only kind with a weight', { video: 1 }, [], ['onVideoAdClosed'], ['video'], 25],
  [
    'the other kind',
    { chaping: 1 },
    [],
    ['onChapingError', 'onVideoAdClosed'],
    ['chaping', 'video'],
    25,
  ],
  ['no third one', {}, [], ['onVideoError', 'onChapingError'], ['video', 'chaping'], 0],
  ['no other after a skip', {}, [], ['onVideoSkipped'], ['video'], 0],
])('shows %s and adds the watched videos', async (_, ad_rate, ready, events, shown, progress) => {
  fake.answers['watchvideo/info'] = () => task(0, { ad_rate });
  fake.ready = ready;
  const watching = new WatchVideoController();
  await watching.task.getInfo();
  await Promise.all([watching.didStartButtonClicked(), watching.didStartButtonClicked()]);
  events.forEach(fake.emit);
  expect([fake.shown, watching.progress, holds]).toEqual([shown, progress, []]);
});

it.each([
  ['arrives', { 'watchvideo/active': () => task(1) }, 15, '奖励领取成功'],
  ['is lost', { 'watchvideo/info': () => task(0) }, 115, '网络异常，请稍后重试'],
  ['is lost with the question after it', {}, 115, '网络异常，请稍后重试'],
  ['loses only its answer', { 'watchvideo/info': () => task(1) }, 15, '网络异常，请稍后重试'],
])('keeps the correct progress if the claim %s', async (_, answers, stored, toast) => {
  setStorage('watch_video_progress', 90);
  fake.answers = answers;
  new WatchVideoController().addProgress(25);
  await settle();
  expect([getStorage('watch_video_progress'), toasts]).toEqual([stored, [toast]]);
});

it('re-enables the sign-in after a time-out, and keeps the loading indicator of others', async () => {
  const sign = new SignController();
  sign.didSignClicked();
  await settle(60000);
  expect(sign.isSignAdLoading).toBe(false);

  sign.didSignClicked();
  holds.at(-1)?.onClosableDismiss?.();
  holds = [{ text: '领取中...' }];
  fake.emit('onVideoSkipped');
  expect([holds.length, fake.calls]).toEqual([1, []]);
});

it('reloads the sign-in state if a claim returns none, and clears it with the account', async () => {
  fake.answers = {
    'sign/daily/active': () => ({}),
    'sign/info': () => ({ is_today_signed: true }),
  };
  const sign = new SignController();
  await sign.requestActive();
  expect(sign.signInfo?.is_today_signed).toBe(true);
  emitLifecycle('accountChanged');
  expect(sign.signInfo).toBeUndefined();
});

it('shows the new state if the response to a claim was lost', async () => {
  fake.answers = {
    'sign/info': () => ({ is_today_signed: true }),
    'giftwall/entrance/info': () => ({ clear_gift_info: { status: 1 } }),
    'time-activity-task/info': () => ({ status: 3 }),
  };
  const [sign, center] = [new SignController(), new CreditsCenterController()];
  const activity = new TimeLimitedController();
  activity.setup({ task_id: 'A' });
  await center.getEntranceInfo();
  fake.answers['giftwall/entrance/info'] = () => ({ clear_gift_info: { status: 2 } });
  await Promise.allSettled([
    sign.requestActive(),
    center.didTaskwallGiftClicked(),
    activity.active(),
  ]);
  expect(toasts).toEqual(Array(3).fill('网络异常，请稍后重试'));
  const status = center.entranceConfig?.clear_gift_info?.status;
  expect([sign.signInfo?.is_today_signed, status, activity.info?.status]).toEqual([true, 2, 3]);
});

it('claims the gift once for a double tap', async () => {
  fake.answers = {
    'giftwall/entrance/info': () => ({ clear_gift_info: { status: 1 } }),
    'taskwall-clear-gift/active': () => ({ taskwall_clear_gift: { status: 2 } }),
  };
  const center = new CreditsCenterController();
  await center.getEntranceInfo();
  await Promise.all([center.didTaskwallGiftClicked(), center.didTaskwallGiftClicked()]);
  await center.didTaskwallGiftClicked();
  expect(fake.calls).toEqual(['giftwall/entrance/info', 'taskwall-clear-gift/active']);
});

it('ignores a late response for another activity', async () => {
  fake.answers['time-activity-task/info'] = () => ({ status: 2 });
  const activity = new TimeLimitedController();
  activity.setup({ params: { task_id: 'A' } });
  await activity.getInfo();
  const late = activity.getInfo();
  activity.setup({ task_id: 'B' });
  await late;
  expect([activity.info, activity.loading]).toEqual([undefined, true]);
});

it.each([
  ['too short a stay', 0, 14900, '浏览时间不足15秒', 0],
  ['no turn left', 3, 15000, '今天次数已领完，明天再来吧', 0],
  ['a full stay', 0, 15000, '倒计时结束，即可自动领奖', 1],
])('evaluates a banner click once: %s', async (_, used, awayMs, toast, claims) => {
  fake.answers['watchbanner/info'] = () => task(used, { ad_click_time: 15 });
  const browsing = new WatchBannerController();
  await browsing.task.getInfo();
  browsing.onBannerClicked();
  await settle(awayMs);
  browsing.stateChangeHandler('active');
  await settle(119_000);
  browsing.stateChangeHandler('active');
  expect([toasts, fake.calls.length]).toEqual([[toast], 1]);
  await settle(200_000);
  expect(fake.calls.filter((path) => path.endsWith('active'))).toHaveLength(claims);
});

it('submits the uploaded screenshots once', async () => {
  fake.answers['task-experience/info'] = () => ({ task_info: { status: -2 } });
  fake.answers['task-experience/active'] = () => ({});
  fake.upload.mockImplementation(async ({ filePath }) => {
    if (filePath === 'broken') throw new Error('lost');
    return { url: `https://cdn/${filePath}` };
  });
  const experience = new ExperienceTaskController();
  const { adScreenshot, trialScreenshot } = experience;
  experience.setup('video');
  await Promise.all([
    experience.getTaskInfo(),
    adScreenshot.upload('a'),
    trialScreenshot.upload('b'),
  ]);

  const replacing = adScreenshot.upload('broken');
  expect(experience.canSubmit).toBe(false);
  await replacing;
  expect([adScreenshot.localUri, adScreenshot.url]).toEqual(['a', 'https://cdn/a']);
  await experience.didConfirmSubmitClicked();
  await experience.didConfirmSubmitClicked();
  expect(toasts).toEqual(['上传失败', '提交成功']);

  const late = adScreenshot.upload('c');
  experience.unload();
  await late;
  expect(experience.imageURLList).toEqual([]);
});

it('groups records by month, even if they are not sorted', () => {
  const at = (month: number, amount: number) => ({
    id: amount,
    amount,
    create_time: new Date(2026, month, 0, 23, 30).getTime() / 1000,
  });
  const months = groupByMonth([at(2, 50), at(1, 5), at(2, 30), at(2, -100)]);
  expect(months.map(({ date, records, total }) => [date, records.length, total])).toEqual([
    ['2026年02月', 3, -20],
    ['2026年01月', 1, 5],
  ]);
});
