/*
 * Keeps the tree of views that React's renderer builds and answers questions about their places.
 * React creates and copies nodes, gathers the top ones in a set, and `completeRoot` makes that set
 * the current tree. Every commit lays out the whole tree anew, counts up and then calls
 * `onCommit`. Events take the opposite way: `send` passes them to the handler that React
 * registered.
 */
import { hasView } from './nativeShell.ts';
import type { Runtime } from './runtime.ts';

/**
 * A place on the screen, not relative to the parent.
 */
interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** A view created by React. Each change makes a copy with the same `tag` and `handle`. */
export interface Node {
  tag: number;
  name: string;
  props: Record<string, unknown>;
  /** React's internal instance, to which events are dispatched. */
  handle: object;
  children: Node[];
}

type Dispatch = (handle: object, event: string, data: unknown) => void;
type Measured = (...numbers: number[]) => void;

export const SCREEN = { x: 0, y: 0, width: 375, height: 812 };

export type ShadowTree = ReturnType<typeof createShadowTree>;

/**
 * Replaces the native side of React Native's renderer. The layout is only approximate: each view
 * fills its parent.
 */
export function createShadowTree({ errors, give, guarded, later }: Runtime, onCommit: () => void) {
  // Does nothing until React registers its handler, so earlier events are lost.
  let dispatch: Dispatch = () => {};
  let root: Node[] = [];
  let commits = 0;
  let boxes = new Map<number, Box>();
  const screens = new Set<string>();

  // Siblings overlap, as nothing is stacked or measured by content. In the screen, a view with
  // `left: 20` and `width: 100` gets x 20, y 0, width 100, height 812, and a child without numbers
  // gets the same box. Sizes such as `'50%'` are not numbers, so they also fall back to the
  // parent's.
  function layOut(nodes: Node[], outer: Box) {
    for (const { tag, name, props, children } of nodes) {
      const numberOr = (value: unknown, other: number) =>
        typeof value === 'number' ? value : other;
      const box = {
        x: outer.x + numberOr(props.left, 0),
        y: outer.y + numberOr(props.top, 0),
        width: numberOr(props.width, outer.width),
        height: numberOr(props.height, outer.height),
      };
      boxes.set(tag, box);
      // Ids are only added here, so a screen that closes again soon is still recorded.
      if (name === 'RNSScreen') screens.add(String(props.screenId));
      layOut(children, box);
    }
  }

  // A node that is not in the last committed tree has an empty box at the origin.
  const boxOf = ({ tag }: Node): Box => boxes.get(tag) ?? { x: 0, y: 0, width: 0, height: 0 };
  // Merges the props, because React passes only the changed ones. The children get an array of
  // their own, as `appendChild` changes it in place and the committed tree must not change with
  // it.
  const copy = (node: Node, props?: object, children = node.children): Node => ({
    ...node,
    props: { ...node.props, ...props },
    children: [...children],
  });

  const measuring = {
    // The first two numbers stand for the position in the parent and are always 0; the last two
    // are the position on the screen.
    measure(node: Node, done: Measured) {
      const { x, y, width, height } = boxOf(node);
      later(() => done(0, 0, width, height, x, y));
    },
    measureInWindow(node: Node, done: Measured) {
      const { x, y, width, height } = boxOf(node);
      later(() => done(x, y, width, height));
    },
    // Subtracts the outer view's corner: x 50 in a view at x 20 gives 30.
    measureLayout(node: Node, outer: Node, _onFail: () => void, done: Measured) {
      const { x, y, width, height } = boxOf(node);
      later(() => done(x - boxOf(outer).x, y - boxOf(outer).y, width, height));
    },
    setNativeProps() {},
  };

  return {
    root: () => root,
    commits: () => commits,
    /** Ids of all screens that were ever shown; each starts with its route. */
    screens,
    boxOf,
    measuring,
    send: (node: Node, event: string, data: object = {}) =>
      guarded(dispatch)(node.handle, event, give({ target: node.tag, ...data })),
    nativeFabricUIManager: {
      ...measuring,
      registerEventHandler(handler: Dispatch) {
        dispatch = handler;
      },
      createNode(tag: number, name: string, _root: number, props: object, handle: object): Node {
        // Android draws nothing in its place.
        if (!hasView(name)) errors.push(`The shell has no view ${name}`);
        return { tag, name, handle, props: { ...props }, children: [] };
      },
      cloneNodeWithNewProps: (node: Node, props: object) => copy(node, props),
      // Starts with no children, since React appends the new ones afterwards.
      cloneNodeWithNewChildren: (node: Node) => copy(node, {}, []),
      cloneNodeWithNewChildrenAndProps: (node: Node, props: object) => copy(node, props, []),
      createChildSet: (): Node[] => [],
      appendChild(parent: Node, child: Node) {
        // Android crashes on this, while browsers show the text.
        if (child.name === 'RCTRawText' && !parent.name.endsWith('Text')) {
          errors.push(`"${child.props.text}" stands outside of a Text`);
        }
        parent.children.push(child);
      },
      appendChildToSet: (set: Node[], child: Node) => void set.push(child),
      completeRoot(_root: number, set: Node[]) {
        root = set;
        commits++;
        // Starts empty, so that removed views lose their boxes.
        boxes = new Map();
        layOut(root, SCREEN);
        // Deferred until React has finished its commit, since the callback sends events back into
        // React.
        later(onCommit);
      },
      dispatchCommand() {},
      sendAccessibilityEvent() {},
      setIsJSResponder() {},
      configureNextLayoutAnimation() {},
      findShadowNodeByTag_DEPRECATED: () => null,
      unstable_getCurrentEventPriority: () => null,
    },
  };
}
