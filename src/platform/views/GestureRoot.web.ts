// Gestures in a browser need no root view, so the gesture package is only loaded by screens that
// use it.
export { View as GestureRoot } from 'react-native';
