import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationState,
  type PartialState,
  StackActions,
} from '@react-navigation/native';
import { type RouteName, type Routes, TAB_NAMES, type TabName } from './routes';

type State = NavigationState | PartialState<NavigationState>;
/** Parameters are optional only where the route allows it. */
type Params<Name extends RouteName> = undefined extends Routes[Name]
  ? [params?: Routes[Name]]
  : [params: Routes[Name]];

/** The root navigator. Until it is ready, the functions below do nothing. */
export const navigationRef = createNavigationContainerRef<Record<string, object | undefined>>();

export const isTabBarScreen = (name: string): name is TabName =>
  TAB_NAMES.some((tab) => tab === name);

const dispatch = (action: Parameters<typeof navigationRef.dispatch>[0]): void => {
  if (navigationRef.isReady()) navigationRef.dispatch(action);
};

/** Opens a route, or goes back to it if it is already open. */
export const navigate = <Name extends RouteName>(name: Name, ...[params]: Params<Name>): void =>
  navigateUnchecked(name, params);

/** For route names sent by the server; an unknown name opens nothing. */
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

/** Removes the matching screens from anywhere in the stack, except the bottom one. */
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

/** Closes all screens above the tab bar and switches to that tab. */
export function switchToTab<Name extends TabName>(name: Name, params?: Routes[Name]): void {
  popToTop();
  openTab(name, params);
}

/** Lets an async callback check whether the user is still on its screen. */
export const isActiveRoute = (name: RouteName): boolean =>
  navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === name;

/** The innermost focused route of a state. */
export function getActiveRouteName({ routes, index = 0 }: State): string {
  const { name, state } = routes[index]!;
  return state ? getActiveRouteName(state) : name;
}
