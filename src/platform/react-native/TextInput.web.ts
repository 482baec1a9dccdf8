import type { TextInputProps, TextStyle } from 'react-native';
import { TextInput as Base } from 'react-native-web';
import { adapt } from './adapt.web';
import { scaledText } from './fontScale.web';
import { viewProps } from './viewProps.web';

const submit = () => {};

/** As on a phone, a multiline input grows with its text, and its scroll bar takes no space. */
const severalLines = { fieldSizing: 'content', scrollbarWidth: 'none' } as unknown as TextStyle;

const LONG = 10_000;
/**
 * Browsers need quadratic time to lay out a long run of mixed Chinese and Latin text (2 s for
 * 100,000 characters), unless spaces at the end of a line take up room.
 */
const longText = { whiteSpace: 'break-spaces' } as unknown as TextStyle;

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
    // Without a listener, the return key would also insert a line break.
    onSubmitEditing: onSubmitEditing ?? (ends ? submit : undefined),
    onScroll: props.onScroll && withOffset(props.onScroll),
    // Removes the browser's focus ring.
    style: [
      { outlineStyle: 'none', caretColor: cursorColor } as unknown as TextStyle,
      props.multiline && severalLines,
      (props.value?.length ?? 0) > LONG && longText,
      scaledText(props),
    ],
  });
}

export const TextInput = Object.assign(adapt(Base, 'TextInput', inputProps), {
  State: Base.State,
});
