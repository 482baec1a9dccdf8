import { type ComponentType, forwardRef } from 'react';
import type { ScrollViewProps } from 'react-native';
import * as Web from 'react-native-web';
import { ScrollView } from './ScrollView.web';

const scroll = (props: ScrollViewProps) => <ScrollView {...props} />;

/** Makes a list use our ScrollView, which supports pull to refresh and paging. */
function withScrolling(List: unknown, name: string) {
  const Base = List as ComponentType<object>;
  const Listed = forwardRef((props: object, ref) => {
    const all = { renderScrollComponent: scroll, ...props, ref };
    return <Base {...all} />;
  });
  Listed.displayName = name;
  // react-native-gesture-handler checks whether a view is an `instanceof FlatList`.
  const hasInstance = (view: unknown) => view instanceof Base;
  return Object.assign(Listed, { [Symbol.hasInstance]: hasInstance });
}

// Lists render rows between interactions. Without a deadline, that only happens when the browser is
// idle, and never during a scroll.
Web.InteractionManager.setDeadline(8);

interface ListInternals {
  props: { inverted?: boolean | null };
  setupWebWheelHandler(): void;
  componentDidUpdate(...previous: unknown[]): void;
  _maybeCallOnEdgeReached(): void;
}

/**
 * A fast scroll may reach the end before the last rows have rendered. React Native checks for
 * `onEndReached` again when they have, but react-native-web does not, so the list would seem to be
 * over.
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
