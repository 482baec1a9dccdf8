/*
 * Tests SourceParseController with a replaced server API and without image prefetching. Each test
 * gets a new controller on empty storage, and tests of restored state build a second one that
 * reads what the first left behind. Controllers are unloaded so that they stop listening to the
 * emitter they share.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

/**
 * Created through vi.hoisted because vi.mock is moved above the imports, and its factory refers to
 * this object. The mock looks up config on each call, so a test can swap the answer midway.
 */
const server = vi.hoisted(() => ({ config: async (): Promise<object> => ({}) }));
vi.mock('../model/api', () => ({
  fetchSourceParseConfig: () => server.config(),
  fetchSourceParseTipConfig: async () => [],
}));
vi.mock('./imagePrefetch', () => ({
  prefetchSourceParseConfigImages() {},
  prefetchSourceParseOpenTabSubContent() {},
  prefetchSourceParseTipConfigImages() {},
}));

import { DownloadSettingsStore } from '@/screens/download';
import { type AppEvents, emitter } from '@/services/emitter';
import { clearStorage, getStorage, setStorage } from '@/services/storage';
import { SourceParseController } from './SourceParseController';

/**
 * The rest is spread last, so a test can override is_open.
 */
const tab = (name: string, rest: object = {}) => ({
  tab_type: `source_parse_${name}`,
  is_open: true,
  ...rest,
});
const lines = [{ line_node_type: 1, line_node_name: '一' }, { line_node_name: '二' }];
/**
 * The text tab is closed and takes no index: single is 0, wechat_video is 1 and batch is 2.
 */
const config = {
  tab_info_list: [
    tab('single'),
    tab('text', { is_open: false }),
    tab('wechat_video'),
    tab('batch'),
  ],
  line_node_list: lines,
};

let controller: SourceParseController;
beforeEach(() => {
  // Storage has to be empty before the constructor runs, because field initialisers read the saved
  // tab and guide state.
  clearStorage();
  server.config = async () => config;
  controller = new SourceParseController();
});
afterEach(() => controller.unload());

it('restores the selected tab and line if they still exist', () => {
  controller.setConfig(config);
  controller.setActiveTabIndex(2);
  controller.setSelectedLineNodeIndex(1);
  // Stands for the next start of the app. It is unloaded at once because only the saved choices
  // matter here, not the clipboard events.
  const next = new SourceParseController();
  next.unload();
  next.setConfig(config);
  expect(next.activeTab?.tab_type).toBe('source_parse_batch');
  expect(next.selectedLineNode).toBe(lines[1]);
  // Index 2 doesn't fit a single open tab, so the selection falls back to 0, and that is saved as
  // well.
  next.setConfig({ tab_info_list: [tab('single')], line_node_list: lines.slice(0, 1) });
  expect(next.activeTab?.tab_type).toBe('source_parse_single');
  expect(next.selectedLineNode).toBe(lines[0]);
  expect(getStorage('tab-source-parse')).toBe(0);
});

it('loads the configuration again after a start without a network', async () => {
  server.config = async () => Promise.reject(new Error('no network'));
  controller.init();
  server.config = async () => config;
  // The retry is repeated because it does nothing while the first, failing request is still
  // running.
  await vi.waitFor(() => {
    controller.retryWithoutConfig();
    expect(controller.tabs).toHaveLength(3);
  });
  expect(getStorage('source-parse-config')).toEqual(config);
});

// The text tab exists but is closed, so the last case stays on the batch tab selected beforehand.
it.each([
  ['SourceParse', 'source_parse_single'],
  ['SourceParseWechatVideo', 'source_parse_wechat_video'],
  ['SourceParseText', 'source_parse_batch'],
])('switches to the tab of the page %s if it exists', (page, expected) => {
  controller.setConfig(config);
  controller.setActiveTabIndex(2);
  controller.switchToTabByPage(page);
  expect(controller.activeTab?.tab_type).toBe(expected);
});

it.each<[string, keyof AppEvents | undefined]>([
  ['single', 'clipboardLinkParseSingle'],
  ['batch', 'clipboardLinkParseBatch'],
  ['wechat_video', undefined],
])('sends a copied link once to the tab "%s"', (name, event) => {
  const heard: string[] = [];
  const events = ['clipboardLinkParseSingle', 'clipboardLinkParseBatch'] as const;
  for (const each of events) emitter.on(each, () => heard.push(each));
  controller.setConfig({ tab_info_list: [tab(name)] });
  // The constructor already listens. Unloading and setting up again must leave exactly one
  // listener, or the link would be heard twice or not at all.
  controller.unload();
  controller.setup();
  controller.setConfig({ tab_info_list: [tab(name)] });
  emitter.emit('clipboardLinkParse', 'https://v.example.com');
  expect(heard).toEqual(event ? [event] : []);
  for (const each of events) emitter.off(each);
});

it('animates one download at a time, for at most ten items, if enabled', () => {
  vi.useFakeTimers({ now: 10_000 });
  const flies = (after: number, count?: number) => {
    vi.advanceTimersByTime(after);
    controller.setDownloadAddAnimVisible(false);
    controller.startDownloadAddAnim({ x: 0, y: 0 }, count);
    return controller.isDownloadAddAnimVisible;
  };
  // The elements run in order on one clock. The first flight starts at 10000, 500 ms later is too
  // early, and 800 ms after the first is just enough. The last waits long enough, but 11 items
  // exceed the limit of ten.
  expect([flies(0, 10), flies(500), flies(300), flies(900, 11)]).toEqual([
    true,
    false,
    true,
    false,
  ]);
  DownloadSettingsStore.shared().setShowDownloadFlyAnim(false);
  expect(flies(900)).toBe(false);
  vi.useRealTimers();
});

it('remembers whether the guide is expanded', () => {
  expect(controller.isFloatGuideContentVisible).toBe(true);
  setStorage('source-parse-float-guide-expanded', false);
  const next = new SourceParseController();
  next.unload();
  expect(next.isFloatGuideContentVisible).toBe(false);
});
