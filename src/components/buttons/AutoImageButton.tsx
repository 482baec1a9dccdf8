import { TouchableOpacity, type TouchableOpacityProps } from 'react-native';
import { AutoImage, type AutoImageProps } from '../images/AutoImage';

export interface AutoImageButtonProps extends TouchableOpacityProps {
  autoImageProps: AutoImageProps;
}

export const AutoImageButton = ({
  autoImageProps,
  activeOpacity = 0.5,
  children,
  ...rest
}: AutoImageButtonProps) => (
  <TouchableOpacity accessibilityRole="button" {...rest} activeOpacity={activeOpacity}>
    <AutoImage {...autoImageProps} />
    {children}
  </TouchableOpacity>
);
