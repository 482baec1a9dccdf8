import { TouchableOpacity, type TouchableOpacityProps } from 'react-native';
import { type DeepLinkAction, DeepLinkControllerStatic } from '@/services/deepLinks';

export interface ActionLinkProps extends TouchableOpacityProps {
  actions?: DeepLinkAction[];
}

/** Calls `onPress`, and then runs actions configured by the server. */
export const ActionLink = ({ actions, onPress, ...rest }: ActionLinkProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    activeOpacity={0.8}
    {...rest}
    onPress={(event) => {
      onPress?.(event);
      DeepLinkControllerStatic.doActions(actions);
    }}
  />
);
