/*
 * Makes an `AutoImage` pressable, with any children drawn after it inside the same touch area.
 */
import { TouchableOpacity, type TouchableOpacityProps } from 'react-native';
import { AutoImage, type AutoImageProps } from '../images/AutoImage';

export interface AutoImageButtonProps extends TouchableOpacityProps {
  autoImageProps: AutoImageProps;
  /** What the image says or shows, for screen readers. */
  accessibilityLabel: string;
}

/**
 * `activeOpacity` is taken out of `rest` for its default; `accessibilityRole` stands before
 * `rest`, so a caller can replace it.
 */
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
