/*
 * Checks how tabs are found, which entry becomes the official site and which tab a controller
 * opens with. Requests and deep links are mocked, while storage and the controller are the real
 * ones.
 */
import { expect, it, vi } from 'vitest';
import type { GonglueEntry } from '@/media/player';
import { clearStorage } from '@/services/storage';
import { findPlatformSupportTab, pickOfficialSiteRow } from './config';
import { PlatformSupportController } from './PlatformSupportController';

/**
 * `vi.mock` is moved above the imports, so the mock it uses has to be hoisted as well.
 */
const request = vi.hoisted(() => vi.fn());
vi.mock('@/services/request', () => ({ request }));
vi.mock('@/services/deepLinks', () => ({ offerShownScreen: () => {} }));

const tabsOf = (types: string) => types.split(' ').map((tab_type) => ({ tab_type }));

// Four tabs are taken by position, so the first case expects `app` as desktop. Three or fewer are
// matched by keywords, and in the last case no type is left for desktop.
it.each([
  ['desktop web plugin app', ['web', 'plugin', 'app']],
  ['pc 插件 网页版', ['网页版', '插件', 'pc']],
  ['pc_web pc_plugin', ['pc_web', 'pc_plugin', undefined]],
])('finds the web, plugin and desktop tabs among %s', (types, expected) => {
  const kinds = ['web', 'plugin', 'desktop'] as const;
  const found = kinds.map((kind) => findPlatformSupportTab(tabsOf(types), kind)?.tab_type);
  expect(found).toEqual(expected);
});

it('uses the last link of the web tab as the official site, otherwise the last link of all', () => {
  const link = (image_url: string) => ({ image_url, image_dp_actions: [{}] }) as GonglueEntry;
  const pick = (web: GonglueEntry[]) =>
    pickOfficialSiteRow({
      tab_info_list: [
        { tab_type: 'app', content_list: [link('app')] },
        { tab_type: 'web', content_list: web },
        { tab_type: 'plugin', content_list: [link('plugin')] },
      ],
    })?.image_url;
  expect(pick([link('first'), link('second'), { image_url: 'guide' }])).toBe('second');
  expect(pick([{ image_url: 'guide' }])).toBe('plugin');
});

it.each([
  [2, undefined, 2],
  [2, 'web', 1],
  [7, undefined, 0],
])('initial tab %s and kind %s select tab %s', async (tab, kind, expected) => {
  // A configuration cached by an earlier case would otherwise be there before the load.
  clearStorage();
  request.mockResolvedValue({ tab_info_list: tabsOf('app web plugin') });
  const page = new PlatformSupportController();
  // The kind `web` beats index 2 and selects tab 1; index 7 has no tab and falls back to 0.
  page.setup(tab, kind);
  await page.config.load();
  expect(page.activeTabIndex).toBe(expected);
});
