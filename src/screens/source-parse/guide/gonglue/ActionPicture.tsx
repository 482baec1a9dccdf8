import { FastImageUrlAspect } from '@/components';
import { type DeepLinkAction, DeepLinkControllerStatic } from '@/services/deepLinks';

interface Props {
  uri: string;
  layoutWidth: number;
  maxDisplayHeight?: number;
  /** Make the picture a button. */
  actions?: DeepLinkAction[];
}

export const ActionPicture = ({ actions, ...picture }: Props) => (
  <FastImageUrlAspect
    {...picture}
    onPress={actions?.length ? () => DeepLinkControllerStatic.doActions(actions) : undefined}
  />
);
