import { type ComponentType, forwardRef } from 'react';
import type { ScrollViewProps } from 'react-native';
import * as Web from 'react-native-web';
import { ScrollView } from './ScrollView.web';

const scroll = (props: ScrollViewProps) => <ScrollView {...props} />;

/** Lists make a ScrollView of their own; this gives them ours, with its pulling and paging. */
function withScrolling(List: unknown, name: string) {
  const Base = List as ComponentType<object>;
  const Listed = forwardRef((props: object, ref) => {
    const all = { renderScrollComponent: scroll, ...props, ref };
    return <Base {...all} />;
  });
  Listed.displayName = name;
  // react-native-gesture-handler asks whether a view is an `instanceof FlatList`.
  const hasInstance = (view: unknown) => view instanceof Base;
  return Object.assign(Listed, { [Symbol.hasInstance]: hasInstance });
}

// Rows are drawn between interactions. Without this, only while the browser has nothing else to do: never in a scroll.
Web.InteractionManager.setDeadline(8);

interface ListInternals {
  props: { inverted?: boolean | null };
  setupWebWheelHandler(): void;
  componentDidUpdate(...previous: unknown[]): void;
  _maybeCallOnEdgeReached(): void;
}

/**
 * A fast scroll passes the last row that is drawn. React Native looks again for the end of the list when
 * the others are; without that, `onEndReached` never comes and the list seems to be over.
 */
const list = (Web.VirtualizedList as unknown as { prototype: ListInternals }).prototype;
const { componentDidUpdate, setupWebWheelHandler } = list;
list.componentDidUpdate = function (...previous) {
  componentDidUpdate.apply(this, previous);
  this._maybeCallOnEdgeReached();
};

/** It may prevent the scrolling, so the browser waits for it at each turn of the wheel. */
list.setupWebWheelHandler = function () {
  if (this.props.inverted) setupWebWheelHandler.call(this);
};

export const FlatList = withScrolling(Web.FlatList, 'FlatList');
export const SectionList = withScrolling(Web.SectionList, 'SectionList');
