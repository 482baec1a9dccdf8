import type { Node, ShadowTree } from './shadowTree.ts';

/** Events that a view emits when it first appears. */
const firstEvents: Record<string, Record<string, object>> = {
  RNSScreen: { topAppear: {} },
  RCTImageView: { topLoad: { source: { width: 100, height: 100 } } },
  RCTVideo: {
    // As for a recording whose header states no duration.
    topVideoLoad: { duration: -9223372036854776, naturalSize: { width: 96, height: 128 } },
    topReadyForDisplay: {},
  },
};

/** Returns a function to call after each change of the tree. */
export function createViewEvents(tree: ShadowTree) {
  const known = new Map<number, string>();

  function visit(node: Node) {
    const layout = tree.boxOf(node);
    const before = known.get(node.tag);
    const now = JSON.stringify(layout);
    known.set(node.tag, now);
    if (before !== now) {
      if (node.props.onLayout) tree.send(node, 'topLayout', { layout });
      if (node.name === 'RNCSafeAreaProvider') {
        const insets = { top: 24, right: 0, bottom: 0, left: 0 };
        tree.send(node, 'topInsetsChange', { insets, frame: layout });
      }
    }
    if (!before) {
      for (const [event, data] of Object.entries(firstEvents[node.name] ?? {})) {
        tree.send(node, event, data);
      }
    }
    node.children.forEach(visit);
  }
  return () => tree.root().forEach(visit);
}
