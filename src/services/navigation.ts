import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationState,
  type PartialState,
  StackActions,
} from '@react-navigation/native';
import { type RouteName, type Routes, TAB_NAMES, type TabName } from './routes';

type State = NavigationState | PartialState<NavigationState>;
/** Parameters may be left out only where the route does without. */
type Params<Name extends RouteName> = undefined extends Routes[Name]
  ? [params?: Routes[Name]]
  : [params: Routes[Name]];

/** The one root navigator. Before it is ready, nothing below does anything. */
export const navigationRef = createNavigationContainerRef<Record<string, object | undefined>>();

export const isTabBarScreen = (name: string): name is TabName =>
  TAB_NAMES.some((tab) => tab === name);

const dispatch = (action: Parameters<typeof navigationRef.dispatch>[0]): void => {
  if (navigationRef.isReady()) navigationRef.dispatch(action);
};

/** Opens a route, or returns to it when it is open already. */
export const navigate = <Name extends RouteName>(name: Name, ...[params]: Params<Name>): void =>
  navigateUnchecked(name, params);

/** For the names and values that the server sends; an unknown name opens nothing. */
export function navigateUnchecked(name: string, params?: object): void {
  if (isTabBarScreen(name)) openTab(name, params);
  else dispatch(CommonActions.navigate(name, params, { pop: true }));
}

const openTab = (screen: TabName, params?: object): void =>
  dispatch(
    CommonActions.navigate('TabBar', params ? { screen, params } : { screen }, { pop: true }),
  );

export const replace = <Name extends RouteName>(name: Name, ...[params]: Params<Name>): void =>
  dispatch(StackActions.replace(name, params));

export function goBack(): void {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
}

export function popToTop(): void {
  const root = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  if (root && root.routes.length > 1) {
    navigationRef.dispatch({ ...StackActions.popToTop(), target: root.key });
  }
}

/** Closes screens wherever they lie; the one at the bottom stays. */
export function closeScreens(isMeant: (key: string) => boolean): void {
  const root = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  if (!root) return;
  const routes = root.routes.filter(({ key }, index) => !index || !isMeant(key));
  if (routes.length === root.routes.length) return;
  const rest = { ...root, routes, index: routes.length - 1 };
  dispatch({ ...CommonActions.reset(rest), target: root.key });
}

export const resetRoot = (state: PartialState<NavigationState>): void => {
  if (navigationRef.isReady()) navigationRef.resetRoot(state);
};

/** Closes what lies above the tab bar and shows that tab. */
export function switchToTab<Name extends TabName>(name: Name, params?: Routes[Name]): void {
  popToTop();
  openTab(name, params);
}

/** For an answer that may come after its screen was left. */
export const isActiveRoute = (name: RouteName): boolean =>
  navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === name;

/** The innermost focused route of a state. */
export function getActiveRouteName({ routes, index = 0 }: State): string {
  const { name, state } = routes[index]!;
  return state ? getActiveRouteName(state) : name;
}
