import type { NavigationState, PartialState } from '@react-navigation/native';
import { makeAutoObservable, observableRef, reaction } from 'mobx';
import { navigationRef } from './navigation';
import { single } from './single';

type State = NavigationState | PartialState<NavigationState>;
type Route = State['routes'][number];

const keysOf = (routes: Route[], next: (state: State) => Route[]): (string | undefined)[] =>
  routes.flatMap(({ key, state }) => [key, ...(state ? keysOf(next(state), next) : [])]);

const allOf = ({ routes }: State): Route[] => routes;
const frontOf = ({ routes, index = routes.length - 1 }: State): Route[] =>
  routes.slice(index, index + 1);

/** An overlay that belongs to a screen. */
export interface ScreenOverlay {
  /** Keys of routes. It belongs to the first of them that is still open. */
  readonly owners: readonly string[];
  /** Called when all of them have been closed. */
  onScreenClosed(): void;
}

/** Tells overlays, which are rendered outside of their screen, whether it is in front. */
export class OpenScreens {
  static readonly shared = single(() => new OpenScreens());
  private state: State | undefined = undefined;

  constructor() {
    makeAutoObservable<this, 'state'>(this, { state: observableRef, currentKey: false });
    this.update();
    navigationRef.addListener('state', () => this.update());
  }

  /** Key of the route that the user sees. */
  get currentKey(): string | undefined {
    return navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined;
  }

  /** Whether another screen or tab is shown than the one that the overlay belongs to. */
  isBehind({ owners }: Pick<ScreenOverlay, 'owners'>, state = this.state): boolean {
    if (!state) return false;
    const keys = (next: typeof allOf) => keysOf(next(state), next);
    const owner = owners.find((key) => keys(allOf).includes(key));
    return !!owner && !keys(frontOf).includes(owner);
  }

  /**
   * Keys of the routes that a new overlay belongs to. Several screens may share a dialog, which is
   * rendered in one of them; if another one is shown, it was opened from there.
   */
  ownersOfNew(renderedIn: string | undefined): string[] {
    if (!renderedIn) return [];
    // `this.state` is updated only after the new screen has been rendered.
    const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
    const { currentKey } = this;
    const isShared = currentKey && this.isBehind({ owners: [renderedIn] }, state);
    return isShared ? [currentKey, renderedIn] : [renderedIn];
  }

  /** Tells these overlays when their screens have been closed. */
  watch(overlays: () => readonly ScreenOverlay[]): void {
    reaction(
      () => this.state && keysOf(allOf(this.state), allOf),
      (open) => {
        const isClosed = (key: string) => !!open && !open.includes(key);
        for (const overlay of overlays()) {
          if (overlay.owners.length && overlay.owners.every(isClosed)) overlay.onScreenClosed();
        }
      },
    );
  }

  private update(): void {
    this.state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  }
}
