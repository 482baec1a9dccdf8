import { Linking } from 'react-native';
import { isRecord } from '../json';
import {
  getActiveRouteName,
  isTabBarScreen,
  navigate,
  navigateUnchecked,
  navigationRef,
  popToTop,
} from '../navigation';
import { quietly } from '../quietly';
import { UserStore } from '../user';
import { PageMap } from './PageMap';
import { applyToShownScreen } from './shownScreens';
import { EnhancementToolMap, ToolLaunchMap } from './toolMaps';

/** An action sent by the server, such as opening a page. */
export interface DeepLinkAction {
  /** "page", "webview" or "openAppSettings". Other types are ignored. */
  type: string;
  /**
   * For "page", the page's name (`page`) and its route parameters. For "webview", its `url` and
   * `title`.
   */
  value?: Record<string, unknown>;
}

interface PageValue extends Record<string, unknown> {
  page: string;
}

const PAGES_WITHOUT_LOGIN = ['AppScanLoginQrcode', 'DeepLinkPageAppScanLoginQrcode'];

/**
 * Validates an action: the server's lists come unchecked, and one bad entry must not stop the
 * others.
 */
function isValid(action: unknown): action is DeepLinkAction {
  if (!isRecord(action)) return false;
  if (action.type === 'openAppSettings') return true;
  return (
    isRecord(action.value) && (action.type !== 'page' || typeof action.value.page === 'string')
  );
}

const needsLogin = ({ type, value }: DeepLinkAction): boolean =>
  type !== 'openAppSettings' &&
  !(type === 'page' && PAGES_WITHOUT_LOGIN.includes((value as PageValue).page));

/** Own properties only: the server's text may be "constructor" or "toString". */
const lookUp = <T>(table: Readonly<Record<string, T>>, name: string): T | undefined =>
  Object.hasOwn(table, name) ? table[name] : undefined;

const isShown = (route: string): boolean => {
  const state = navigationRef.isReady() && navigationRef.getRootState();
  return !!state && getActiveRouteName(state) === route;
};

function openRoute(route: string, value: PageValue): void {
  if (isShown(route)) {
    applyToShownScreen(route, value);
    return;
  }
  if (isTabBarScreen(route)) popToTop();
  navigateUnchecked(route, value);
}

function openPage(value: PageValue): void {
  const tool = lookUp(ToolLaunchMap, value.page);
  const toolId = lookUp(EnhancementToolMap, value.page);
  if (tool) navigate('ToolLaunch', tool);
  else if (toolId) navigate('ImageToolsEnhancement', { toolId });
  else openRoute(lookUp(PageMap, value.page) ?? value.page, value);
}

/** Runs the actions that the server sends. */
class DeepLinkController {
  /** Asks at most once for a login if any action needs one, and runs nothing without it. */
  doActions(actions?: DeepLinkAction[] | null): void {
    const valid = Array.isArray(actions) ? actions.filter(isValid) : [];
    if (valid.some(needsLogin) && !UserStore.shared().checkLogin()) return;
    for (const action of valid) this._dispatchAction(action);
  }

  doAction(action: DeepLinkAction): void {
    this.doActions([action]);
  }

  /** Runs one action without checking the login. */
  _dispatchAction({ type, value }: DeepLinkAction): void {
    if (type === 'webview') navigateUnchecked('WebView', value);
    else if (type === 'openAppSettings') quietly(Linking.openSettings());
    else if (type === 'page') openPage(value as PageValue);
  }
}

export const DeepLinkControllerStatic = new DeepLinkController();
