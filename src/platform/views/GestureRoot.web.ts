// A browser's gestures need no root, so their package loads with the first screen that has one.
export { View as GestureRoot } from 'react-native';
