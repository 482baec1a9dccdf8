import { ActivityIndicator } from 'react-native';
import { $styles, colors } from '@/theme';

/** Fills the available space while content is loading. */
export const Spinner = () => <ActivityIndicator color={colors.tint} style={$styles.flex1} />;
