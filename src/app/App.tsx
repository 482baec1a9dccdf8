import { Image, Text, View } from 'react-native';
import { ICONS, IMG_TEXT_PARSE_TITLE } from '@/theme/pictures';

export const App = () => (
  <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
    <Text>Tamble</Text>
    <Image source={IMG_TEXT_PARSE_TITLE} />
    <Image source={ICONS.arrow_black} />
  </View>
);
