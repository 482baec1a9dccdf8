/*
 * Runs the start-up and the pending requests against services that reject, and checks that the app
 * still opens. The mocks for navigation and registration write to `app.done`, so its order shows
 * the order of the steps.
 */
import { beforeEach, expect, it, vi } from 'vitest';

/**
 * Hoisted, because Vitest moves the `vi.mock` calls above the imports and their factories use this
 * object.
 */
const app = vi.hoisted(() => ({ done: [] as string[], routes: ['Welcome'] }));
vi.mock('@/platform/module', () => {
  const fails = () => Promise.reject(new Error('broken'));
  const modules: Record<string, object> = {
    RNMobShare: { init: fails },
    RNTool: { getLegacyRnLoginInfo: fails },
    RNQuickFloat: { getPendingNavigation: fails, syncAuthToken: fails },
    RNDevice: { constants: { appVersion: '2.3' } },
  };
  return { module: (name: string) => modules[name] };
});
vi.mock('@/platform/http', () => ({ http: () => Promise.reject(new Error('no network')) }));
vi.mock('@/services/navigation', () => ({
  navigationRef: {
    isReady: () => true,
    getRootState: () => ({ routes: app.routes.map((name) => ({ name })) }),
  },
  navigate: (name: string) => app.done.push(name),
  switchToTab: (name: string) => app.done.push(name),
  resetRoot: ({ routes }: { routes: { name: string }[] }) => app.done.push(routes[0]!.name),
}));

// `Home` has no `preload`, so calling it throws a TypeError, which `attempt` has to catch as well.
vi.mock('./routes', () => ({ storedTab: () => 'Home', TabBarScreensMap: { Home: {} } }));
vi.mock('./registrations', () => ({
  registrations: [() => Promise.reject(new Error('broken')), () => app.done.push('registered')],
}));

import { isVersionLower } from '@/services/appUpdate';
import { setHandlers } from '@/services/handlers';
import { checkPendingNavigation } from './pendingRequests';
import { WelcomeController } from './welcome/WelcomeController';

beforeEach(() => {
  vi.useFakeTimers();
  app.done = [];
});

it('shows the tab bar even if every service fails', async () => {
  void WelcomeController.shared().setup();
  // The clock stands still until the dynamic import of the registrations has settled. The 299 ms
  // therefore count from the start of the login, one short of the minimum of 300.
  await vi.advanceTimersByTimeAsync(0);
  await vi.dynamicImportSettled();
  await vi.advanceTimersByTimeAsync(299);
  expect(app.done).toEqual(['registered']);
  await vi.advanceTimersByTimeAsync(1);
  expect(app.done).toEqual(['registered', 'TabBar']);
});

it('opens a finished screen recording only once the tab bar is mounted', async () => {
  const recordings = [{ filePath: '/a.mp4' }];
  setHandlers({
    takeScreenRecording: async () => recordings.pop(),
    parseScreenRecording: (path) => void app.done.push(path),
  });
  app.routes = ['Welcome'];
  await checkPendingNavigation();
  // The recording can be taken only once, so a call before the tab bar is mounted must leave it
  // alone.
  expect(recordings).toHaveLength(1);
  // An error of the float ball must not lose the recording either.
  app.routes = ['TabBar'];
  await checkPendingNavigation();
  // The second call finds no recording, so the path must appear just once below.
  await checkPendingNavigation();
  await vi.runAllTimersAsync();
  expect(app.done).toEqual(['TextParse', '/a.mp4']);
});

// Missing parts count as zero, so 2.3 equals 2.3.0. Parts compare as numbers, because as text
// 1.9.9 would come after 1.10.0.
it.each([
  ['2.3', '2.3.0', false],
  ['2.3', '2.3.1', true],
  ['1.9.9', '1.10.0', true],
  ['2.0', '1.9.9', false],
  ['x', '1', true],
])('compares version %s with %s, lower: %s', (installed, other, isLower) => {
  expect(isVersionLower(installed, other)).toBe(isLower);
});
