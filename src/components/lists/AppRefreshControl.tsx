/*
 * Pull-to-refresh in the app's tint on Android and iOS; props can override it.
 */
import { RefreshControl, type RefreshControlProps } from 'react-native';
import { colors } from '@/theme';

export const AppRefreshControl = (props: RefreshControlProps) => (
  <RefreshControl colors={[colors.tint]} tintColor={colors.tint} {...props} />
);
