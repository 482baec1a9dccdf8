import {
  cloneElement,
  forwardRef,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';
import type { RefreshControlProps, ScrollViewProps } from 'react-native';
import { ScrollView as Base, StyleSheet } from 'react-native-web';
import { RefreshControl } from './RefreshControl.web';
import { listenToScrolling } from './scrollEvents.web';

/** Props that lists pass to the ScrollView that they render. */
type FromList = Partial<
  Pick<RefreshControlProps, 'onRefresh' | 'refreshing' | 'progressViewOffset'>
>;

// react-native-web makes every scroll view a separate layer, which is expensive if each row of a
// list has one.
const { flat } = StyleSheet.create({ flat: { transform: 'none' } });

export const ScrollView = forwardRef(function ScrollView(
  {
    contentOffset,
    refreshControl,
    onRefresh,
    refreshing = false,
    progressViewOffset,
    ...props
  }: ScrollViewProps & FromList,
  ref,
) {
  const control =
    refreshControl ??
    (onRefresh && (
      <RefreshControl
        refreshing={refreshing}
        onRefresh={onRefresh}
        progressViewOffset={progressViewOffset}
      />
    ));
  // The scroll view's element changes when a RefreshControl is added or removed.
  const isWrapped = !!control;
  const node = useRef<HTMLElement>(null);
  useImperativeHandle(ref, () => node.current, [isWrapped]);
  const latest = useRef(props);
  latest.current = props;
  useLayoutEffect(() => {
    if (!contentOffset) return;
    node.current!.scrollLeft = contentOffset.x;
    node.current!.scrollTop = contentOffset.y;
  }, []);
  useEffect(() => listenToScrolling(node.current!, () => latest.current), [isWrapped]);

  const scroller = (
    <Base
      scrollEventThrottle={16}
      {...props}
      // A browser's scroll bars would take space from the content.
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      style={control ? undefined : [props.horizontal && flat, props.style]}
      ref={node as never}
    />
  );
  return control ? cloneElement(control, { style: props.style }, scroller) : scroller;
});
