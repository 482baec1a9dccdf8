import { Linking } from 'react-native';
import { beforeEach, expect, it, vi } from 'vitest';
import * as navigation from '../navigation';
import { UserStore } from '../user';
import { type DeepLinkAction, DeepLinkControllerStatic } from './DeepLinkController';
import { offerShownScreen } from './shownScreens';

const shown = vi.hoisted(() => ({ route: 'Home' }));
const calls: unknown[] = [];
const page = (name: string, values = {}): DeepLinkAction => ({
  type: 'page',
  value: { page: name, ...values },
});
const settings: DeepLinkAction = { type: 'openAppSettings' };

vi.mock('../navigation', async (original) => ({
  ...(await original<typeof navigation>()),
  navigate: vi.fn(),
  navigateUnchecked: vi.fn(),
  popToTop: vi.fn(),
  navigationRef: {
    isReady: () => true,
    getRootState: () => ({ index: 0, routes: [{ name: shown.route }] }),
  },
}));

/** Records each call with its arguments. */
const note =
  (name: string, answer?: unknown) =>
  (...args: unknown[]) => {
    calls.push([name, ...args]);
    return answer as never;
  };
let isLogin = true;

beforeEach(() => {
  calls.length = 0;
  shown.route = 'Home';
  isLogin = true;
  vi.mocked(navigation.navigate).mockImplementation(note('open'));
  vi.mocked(navigation.navigateUnchecked).mockImplementation(note('open'));
  vi.mocked(navigation.popToTop).mockImplementation(note('popToTop'));
  vi.spyOn(Linking, 'openSettings').mockImplementation(note('settings'));
  const checkLogin = () => {
    if (!isLogin) calls.push('login');
    return isLogin;
  };
  vi.spyOn(UserStore, 'shared').mockReturnValue({ checkLogin } as UserStore);
});

it.each<[string, DeepLinkAction, unknown[]]>([
  [
    'a tool with a landing page',
    page('VideoToolsRemoveSubtitle', { videoPath: '/a.mp4' }),
    [
      [
        'open',
        'ToolLaunch',
        {
          toolId: 'video_tools_remove_subtitle',
          targetRoute: 'VideoWatermarkRemover',
          mediaType: 'Videos',
          paramName: 'videoPath',
          targetParams: { initialWatermarkMode: 'text' },
        },
      ],
    ],
  ],
  [
    'an enhancement tool',
    page('ImageToolsEdgeDetection'),
    [['open', 'ImageToolsEnhancement', { toolId: 'image_tools_koutu' }]],
  ],
  [
    'a page under another name',
    page('ImageToolsBatchMD5'),
    [['open', 'VideoMD5', { page: 'ImageToolsBatchMD5' }]],
  ],
  [
    'a tab',
    page('Peiyin', { voice_info: 1 }),
    [['popToTop'], ['open', 'Dubbing', { page: 'Peiyin', voice_info: 1 }]],
  ],
  [
    'a name that every object inherits',
    page('constructor'),
    [['open', 'constructor', { page: 'constructor' }]],
  ],
  [
    'a web page',
    { type: 'webview', value: { url: 'u', title: 't' } },
    [['open', 'WebView', { url: 'u', title: 't' }]],
  ],
  ['the settings of the phone', settings, [['settings']]],
  ['an unknown type', { type: 'dance', value: {} }, []],
])('opens %s', (_, action, expected) => {
  DeepLinkControllerStatic.doAction(action);
  expect(calls).toEqual(expected);
});

it('asks for a login once, and runs no action without it', () => {
  isLogin = false;
  const scan = page('DeepLinkPageAppScanLoginQrcode');
  DeepLinkControllerStatic.doActions([]);
  DeepLinkControllerStatic.doActions([settings, scan]);
  expect(calls).toEqual([['settings'], ['open', 'AppScanLoginQrcode', scan.value]]);
  calls.length = 0;
  DeepLinkControllerStatic.doActions([scan, page('VideoFilter'), page('VideoSpeed')]);
  expect(calls).toEqual(['login']);
});

it('skips malformed actions', () => {
  const list = [null, 'page', { type: 'page' }, { type: 'page', value: { page: 3 } }, settings];
  DeepLinkControllerStatic.doActions(list as DeepLinkAction[]);
  expect(calls).toEqual([['settings']]);
});

it.each<[string, string, object, unknown[]]>([
  ['a tab by its type', 'SourceParse', { tab_type: 'open', tab: 0 }, [['type', 'open']]],
  [
    'a tab by its place',
    'SourceParse',
    { tab_type: 'x', tab: 1 },
    [
      ['type', 'x'],
      ['place', 1],
    ],
  ],
  ['a tab by its page', 'SourceParseBatch', { tab: 2 }, [['page', 'SourceParseBatch']]],
  ['nothing without a choice', 'VideoToolsVideoFilter', { tab: 1 }, []],
])('a deep link selects on the open screen %s', (_, name, values, expected) => {
  shown.route = name.startsWith('Source') ? 'SourceParse' : 'VideoFilter';
  offerShownScreen('SourceParse', () => ({
    tabs: [1, 2],
    switchToTabByType: (type) => note('type', type === 'open')(type),
    setActiveTabIndex: note('place'),
    switchToTabByPage: note('page'),
  }));
  DeepLinkControllerStatic.doAction(page(name, values));
  expect(calls).toEqual(expected);
});
