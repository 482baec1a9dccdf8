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

export const FlatList = withScrolling(Web.FlatList, 'FlatList');
export const SectionList = withScrolling(Web.SectionList, 'SectionList');
