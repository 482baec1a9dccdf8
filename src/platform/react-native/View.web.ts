/*
 * Lets `viewProps` rewrite the props before react-native-web's view renders them.
 */
import { View as Base } from 'react-native-web';
import { adapt } from './adapt.web';
import { viewProps } from './viewProps.web';

export const View = adapt(Base, 'View', viewProps);
