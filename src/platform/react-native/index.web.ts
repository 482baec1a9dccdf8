// Replaces `react-native` in the browser. Everything that is not exported here comes from
// react-native-web.
import './heldKeys.web';
import './phoneEvents.web';

export * from 'react-native-web';
export { Alert } from './Alert.web';
export { Animated } from './Animated.web';
export { AppState } from './AppState.web';
export { BackHandler } from './back.web';
export { Dimensions, useWindowDimensions } from './Dimensions.web';
export { StyleSheet } from './elevation.web';
export { Image } from './Image.web';
export { ImageBackground } from './ImageBackground.web';
export { Keyboard } from './Keyboard.web';
export { KeyboardAvoidingView } from './KeyboardAvoidingView.web';
export { Linking } from './Linking.web';
export { FlatList, SectionList } from './lists.web';
export { Modal } from './Modal.web';
export { NativeModules, TurboModuleRegistry } from './NativeModules.web';
export { RefreshControl } from './RefreshControl.web';
export { ScrollView } from './ScrollView.web';
export { StatusBar } from './StatusBar.web';
export {
  Share,
  Vibration,
} from './systemServices.web';
export { Text } from './Text.web';
export { TextInput } from './TextInput.web';
export { Pressable, TouchableOpacity } from './touchables.web';
export { useAnimatedValue } from './useAnimatedValue.web';
export { View } from './View.web';
