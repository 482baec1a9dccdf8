import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationState,
  type PartialState,
  StackActions,
} from '@react-navigation/native';

type State = NavigationState | PartialState<NavigationState>;
type RouteParams = object;

/** The one root navigator. Before it is ready, nothing below does anything. */
export const navigationRef =
  createNavigationContainerRef<Record<string, RouteParams | undefined>>();

const tabNames = ['Home', 'TextParse', 'SourceParse', 'Dubbing', 'Mine'];

export const isTabBarScreen = (name: string): boolean => tabNames.includes(name);

const dispatch = (action: Parameters<typeof navigationRef.dispatch>[0]): void => {
  if (navigationRef.isReady()) navigationRef.dispatch(action);
};

/** Opens a route, or returns to it when it is open already. */
export function navigate(name: string, params?: RouteParams): void {
  if (isTabBarScreen(name)) openTab(name, params);
  else dispatch(CommonActions.navigate(name, params, { pop: true }));
}

const openTab = (screen: string, params?: RouteParams): void =>
  dispatch(
    CommonActions.navigate('TabBar', params ? { screen, params } : { screen }, { pop: true }),
  );

export const replace = (name: string, params?: RouteParams): void =>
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

export const resetRoot = (state: PartialState<NavigationState>): void => {
  if (navigationRef.isReady()) navigationRef.resetRoot(state);
};

/** Closes what lies above the tab bar and shows that tab. */
export function switchToTab(name: string, params?: RouteParams): void {
  popToTop();
  openTab(name, params);
}

/** The innermost focused route of a state. */
export function getActiveRouteName({ routes, index = 0 }: State): string {
  const { name, state } = routes[index]!;
  return state ? getActiveRouteName(state) : name;
}
