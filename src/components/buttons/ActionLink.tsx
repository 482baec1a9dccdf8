import { TouchableOpacity, type TouchableOpacityProps } from 'react-native';
import {
  type DeepLinkAction,
  DeepLinkControllerStatic,
  titleOfActions,
} from '@/services/deepLinks';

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

/** A link whose picture holds the text. Screen readers get `title`, or else what it leads to. */
export const PictureLink = ({ title, ...link }: ActionLinkProps & { title?: string }) => (
  <ActionLink accessibilityLabel={title || titleOfActions(link.actions)} {...link} />
);
