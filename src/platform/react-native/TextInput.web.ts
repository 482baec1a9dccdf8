import type { TextInputProps, TextStyle } from 'react-native';
import { TextInput as Base } from 'react-native-web';
import { adapt } from './adapt.web';
import { viewProps } from './viewProps.web';

const submit = () => {};

/** A phone's input grows with its lines, and its scroll bar takes no room from them. */
const severalLines = { fieldSizing: 'content', scrollbarWidth: 'none' } as unknown as TextStyle;

const withOffset =
  (listener: NonNullable<TextInputProps['onScroll']>): TextInputProps['onScroll'] =>
  (event) => {
    const { scrollLeft: x, scrollTop: y } = event.currentTarget as unknown as HTMLElement;
    listener({ ...event, nativeEvent: { contentOffset: { x, y } } });
  };

function inputProps(props: TextInputProps): TextInputProps {
  const { submitBehavior, blurOnSubmit, onSubmitEditing } = props;
  const { cursorColor = props.selectionColor } = props;
  const ends = submitBehavior ? submitBehavior === 'blurAndSubmit' : blurOnSubmit;
  return viewProps({
    ...props,
    blurOnSubmit: ends ?? undefined,
    // Without a listener the return key would begin a new line as well.
    onSubmitEditing: onSubmitEditing ?? (ends ? submit : undefined),
    onScroll: props.onScroll && withOffset(props.onScroll),
    // The browser draws a frame around what has the focus.
    style: [
      { outlineStyle: 'none', caretColor: cursorColor } as unknown as TextStyle,
      props.multiline && severalLines,
      props.style,
    ],
  });
}

export const TextInput = Object.assign(adapt(Base, 'TextInput', inputProps), {
  State: Base.State,
});
