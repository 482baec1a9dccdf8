import type { NavigationState, PartialState } from '@react-navigation/native';
import { makeAutoObservable, observableRef } from 'mobx';
import { navigationRef } from './navigation';
import { single } from './single';

type State = NavigationState | PartialState<NavigationState>;
type Route = State['routes'][number];

const keysOf = (routes: Route[], next: (state: State) => Route[]): (string | undefined)[] =>
  routes.flatMap(({ key, state }) => [key, ...(state ? keysOf(next(state), next) : [])]);

const allOf = ({ routes }: State): Route[] => routes;
const frontOf = ({ routes, index = routes.length - 1 }: State): Route[] =>
  routes.slice(index, index + 1);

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

  /** Whether the route is open, but another screen or tab is shown. */
  isBehind(key: string | undefined, state = this.state): boolean {
    if (!key || !state) return false;
    const keys = (next: typeof allOf) => keysOf(next(state), next);
    return keys(allOf).includes(key) && !keys(frontOf).includes(key);
  }

  /**
   * Key of the route that a new overlay belongs to. Several screens may share a dialog, which is
   * rendered in one of them; if another one is shown, it was opened from there.
   */
  ownerOfNew(renderedIn: string | undefined): string | undefined {
    // `this.state` is updated only after the new screen has been rendered.
    const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
    return this.isBehind(renderedIn, state) ? this.currentKey : renderedIn;
  }

  private update(): void {
    this.state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  }
}
