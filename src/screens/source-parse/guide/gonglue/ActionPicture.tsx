/*
 * Hands the address and size limits to the picture component and makes it tappable if there is at
 * least one action. An empty or absent list leaves onPress undefined.
 */
import { FastImageUrlAspect } from '@/components';
import {
  type DeepLinkAction,
  DeepLinkControllerStatic,
  titleOfActions,
} from '@/services/deepLinks';

interface Props {
  uri: string;
  layoutWidth: number;
  maxDisplayHeight?: number;
  /** Run on a tap on the picture. */
  actions?: DeepLinkAction[];
}

export const ActionPicture = ({ actions, ...picture }: Props) => (
  <FastImageUrlAspect
    {...picture}
    accessibilityLabel={titleOfActions(actions)}
    onPress={actions?.length ? () => DeepLinkControllerStatic.doActions(actions) : undefined}
  />
);
