// What the browser takes for `react-native`. Everything not named here is react-native-web's.
export * from 'react-native-web';
