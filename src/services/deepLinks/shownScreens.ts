/**
 * What a deep link can change on a screen that is already open, mostly its tab, instead of opening
 * it again. Features register their controllers with `offerShownScreen`.
 */
export interface ShownScreens {
  CreditsCenter: { setActive(tab: number): void };
  PlatformSupport: { readonly tabs: readonly unknown[]; setActiveTabIndex(tab: number): void };
  DubbingRecognize: { setTabIndex(tab: 0 | 1): void };
  SourceParse: {
    /** The tabs that exist now. */
    readonly tabs: readonly unknown[];
    /** Returns whether there is an open tab of that type. */
    switchToTabByType(type: string): boolean;
    setActiveTabIndex(tab: number): void;
    switchToTabByPage(page: string): void;
  };
  TextParse: { switchToTabByToolId(toolId: string): void };
}

const offered: { [Route in keyof ShownScreens]?: () => ShownScreens[Route] } = {};

export function offerShownScreen<Route extends keyof ShownScreens>(
  route: Route,
  controller: () => ShownScreens[Route],
): void {
  Object.assign(offered, { [route]: controller });
}

type Values = Record<string, unknown>;

const isIndexOf = (tabs: readonly unknown[] | undefined, tab: unknown): tab is number =>
  Number.isInteger(tab) && (tab as number) >= 0 && (tab as number) < (tabs?.length ?? 0);

const appliers: { [Route in keyof ShownScreens]: (values: Values) => void } = {
  CreditsCenter({ tab }) {
    if (typeof tab === 'number') offered.CreditsCenter?.().setActive(tab);
  },
  PlatformSupport({ tab }) {
    const screen = offered.PlatformSupport?.();
    if (isIndexOf(screen?.tabs, tab)) screen?.setActiveTabIndex(tab);
  },
  DubbingRecognize({ tab }) {
    if (tab === 0 || tab === 1) offered.DubbingRecognize?.().setTabIndex(tab);
  },
  SourceParse({ tab_type, tab, page }) {
    const screen = offered.SourceParse?.();
    if (typeof tab_type === 'string' && tab_type && screen?.switchToTabByType(tab_type)) return;
    if (isIndexOf(screen?.tabs, tab)) screen?.setActiveTabIndex(tab);
    else if (typeof page === 'string') screen?.switchToTabByPage(page);
  },
  TextParse({ tool_id }) {
    if (typeof tool_id === 'string') offered.TextParse?.().switchToTabByToolId(tool_id);
  },
};

/** Passes a deep link's values to the screen that is open; most screens ignore them. */
export function applyToShownScreen(route: string, values: Values): void {
  if (Object.hasOwn(appliers, route)) appliers[route as keyof ShownScreens](values);
}
