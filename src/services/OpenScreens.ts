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
  isBehind(key: string | undefined): boolean {
    if (!key || !this.state) return false;
    const keys = (next: typeof allOf) => keysOf(next(this.state!), next);
    return keys(allOf).includes(key) && !keys(frontOf).includes(key);
  }

  private update(): void {
    this.state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  }
}
