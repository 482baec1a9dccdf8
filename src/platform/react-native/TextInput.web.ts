import type { TextInputProps, TextStyle } from 'react-native';
import { TextInput as Base } from 'react-native-web';
import { adapt } from './adapt.web';
import { viewProps } from './viewProps.web';

const submit = () => {};

function inputProps(props: TextInputProps): TextInputProps {
  const { submitBehavior, blurOnSubmit, onSubmitEditing } = props;
  const { cursorColor = props.selectionColor } = props;
  const ends = submitBehavior ? submitBehavior === 'blurAndSubmit' : blurOnSubmit;
  return viewProps({
    ...props,
    blurOnSubmit: ends ?? undefined,
    // Without a listener the return key would begin a new line as well.
    onSubmitEditing: onSubmitEditing ?? (ends ? submit : undefined),
    // The browser draws a frame around what has the focus.
    style: [{ outlineStyle: 'none', caretColor: cursorColor } as unknown as TextStyle, props.style],
  });
}

export const TextInput = Object.assign(adapt(Base, 'TextInput', inputProps), {
  State: Base.State,
});
