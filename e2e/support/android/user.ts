/*
 * Finds views in the current tree by what a user could see, and acts on them by sending touch,
 * text and back-key events. Every search walks the latest committed tree again, so nothing found
 * is kept between steps. Waiting is done by polling, and `find` ends early when the app has
 * reported an error. `open` and `leave` belong together: a route opens only from the tabs, and
 * `leave` returns there.
 */
import type { Runtime } from './runtime.ts';
import type { Node, ShadowTree } from './shadowTree.ts';

type Label = string | RegExp;

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/**
 * Joins nested texts in order: a text of "A" and a nested text of "b" give "Ab".
 */
const textOf = ({ name, props, children }: Node): string =>
  name === 'RCTRawText' ? String(props.text) : children.map(textOf).join('');

const isCalled =
  (label: Label) =>
  (node: Node): boolean => {
    const { accessibilityLabel, testID, placeholder } = node.props;
    const names = [
      accessibilityLabel,
      testID,
      placeholder,
      node.name === 'RCTText' && textOf(node),
    ];
    // A string must match a name entirely, a pattern any part of it. Missing names are undefined
    // or false and never match.
    return names.some((name) =>
      typeof label === 'string' ? name === label : typeof name === 'string' && label.test(name),
    );
  };

/** Yields the visible views: the top screen of each stack, the active tab, and their overlays. */
function* shownAmong(nodes: Node[]): Iterable<Node> {
  for (const node of nodes) {
    // Skips the view with all its descendants. Both conditions are needed: a transparent view that
    // still takes touches counts as shown.
    if (node.props.opacity === 0 && node.props.pointerEvents === 'none') continue;
    yield node;
    const { name, props, children } = node;
    // Only the last child of a stack is visible, as it covers the others.
    if (name === 'RNSScreenStack') yield* shownAmong(children.slice(-1));
    else if (name !== 'RNSScreen' || props.activityState !== 0) yield* shownAmong(children);
  }
}

/** Imitates a user, who sees the screen and uses touch, keyboard and the back key. */
export function createUser(tree: ShadowTree, { emit, errors }: Runtime, isLoading: () => boolean) {
  const shown = () => [...shownAmong(tree.root())];
  const texts = () =>
    shown()
      .filter(({ name }) => name === 'RCTText')
      .map(textOf);
  // Parents come before their children and lower views before later ones, so the last match is the
  // innermost or topmost.
  const see = (label: Label) => shown().findLast(isCalled(label));

  // Waits for any truthy value, so 0, an empty string and false count as not found. Looks every 10
  // ms and gives up after a minute.
  async function until<T>(look: () => T, fault: string): Promise<NonNullable<T>> {
    for (const end = Date.now() + 60_000; Date.now() < end; await pause(10)) {
      const found = look();
      if (found) return found;
    }
    throw new Error(`${fault}. The screen shows: ${texts().join(' | ')}`);
  }
  const find = (label: Label) =>
    until(() => {
      // Fail at once: after an error, the view will hardly appear.
      if (errors.length) throw new Error(errors.join('\n'));
      return see(label);
    }, `There is no ${label}`);

  // Touches the middle of the view, moved sideways by `dx`. For a view at x 0 with width 375, a
  // `dx` of -100 gives `pageX` 87.5.
  function touch(node: Node, phase: 'Start' | 'Move' | 'End', dx = 0) {
    const { x, y, width, height } = tree.boxOf(node);
    const finger = {
      identifier: 0,
      target: node.tag,
      timestamp: performance.now(),
      pageX: x + width / 2 + dx,
      pageY: y + height / 2,
    };
    // `touches` lists the fingers still down, so it is empty once the finger lifts, while
    // `changedTouches` still names it.
    const touches = phase === 'End' ? [] : [finger];
    tree.send(node, `topTouch${phase}`, { ...finger, touches, changedTouches: [finger] });
  }

  /** Waits until nothing is loading or rendering any more. */
  async function settled() {
    // Starting at -1 forces at least one pause. It ends when the count of commits is the same
    // before and after a pause of 30 ms and no request is running.
    for (let before = -1; before !== tree.commits() || isLoading(); await pause(30)) {
      before = tree.commits();
    }
  }
  const isOnTabs = () => {
    // The first stack found is the outermost; with a single screen in it, nothing lies above the
    // tabs.
    const stack = shown().find(({ name }) => name === 'RNSScreenStack')?.children ?? [];
    return stack.length === 1 && String(stack[0]!.props.screenId).startsWith('TabBar-');
  };

  return {
    until,
    see,
    find,
    async tap(label: Label) {
      const node = await find(label);
      touch(node, 'Start');
      touch(node, 'End');
    },
    async drag(label: Label, dx: number) {
      const node = await find(label);
      touch(node, 'Start');
      // Moves in two steps: a `dx` of -200 passes -100 first.
      touch(node, 'Move', dx / 2);
      touch(node, 'Move', dx);
      touch(node, 'End', dx);
    },
    async type(label: Label, text: string) {
      const node = await find(label);
      // Sends the whole new text at once, not key by key.
      tree.send(node, 'topChange', { text, eventCount: 1 });
    },
    /** Opens a route directly. */
    async open(route: string, params?: object) {
      await until(isOnTabs, `${route} cannot be opened from here`);
      // Forgets earlier visits, which would otherwise make the route seem open already.
      tree.screens.clear();
      emit('open_route', { name: route, params });
      // The hyphen keeps routes with a common beginning apart: `Video` matches `Video-1` but not
      // `VideoGrid-1`.
      const isOpen = () => [...tree.screens].some((id) => id.startsWith(`${route}-`));
      await until(isOpen, `${route} does not open`);
      await settled();
    },
    /** Presses the back key until the tab bar shows. A closing dialog may block it for a moment. */
    async leave() {
      // Checks for the tabs before each press, so no press is sent once they show.
      for (const end = Date.now() + 10_000; !isOnTabs(); await settled()) {
        if (Date.now() > end) throw new Error(`No way back from ${texts().join(' | ')}`);
        emit('hardwareBackPress', null);
      }
    },
  };
}
