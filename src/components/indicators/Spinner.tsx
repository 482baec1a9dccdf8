import { ActivityIndicator } from 'react-native';
import { $styles, colors } from '@/theme';

/** Fills the place of content that is on its way. */
export const Spinner = () => <ActivityIndicator color={colors.tint} style={$styles.flex1} />;
