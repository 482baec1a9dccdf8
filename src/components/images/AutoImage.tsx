import { toJS } from 'mobx';
import {
  Image,
  type ImageProps,
  type ImageSourcePropType,
  type ImageURISource,
} from 'react-native';
import { fitInto, type ImageBox, useAutoImage } from './useAutoImage';

export interface AutoImageProps extends Omit<ImageProps, 'source'>, ImageBox {
  source?: ImageSourcePropType;
}

/** A picture that takes the shape of what it shows. */
export function AutoImage({ source, maxWidth, maxHeight, style, ...rest }: AutoImageProps) {
  // Stores hand over observable records, which the platform's image view cannot read.
  const plain = toJS(source);
  const found: ImageURISource = plain ? Image.resolveAssetSource(plain) : {};
  const { uri, headers, width, height } = found;
  const box = { maxWidth, maxHeight };
  // The app's own pictures bring their size along.
  const known = width && height ? fitInto({ width, height }, box) : undefined;
  const asked = useAutoImage(known ? '' : uri, headers, box);
  return <Image {...rest} source={plain} style={[known ?? asked, toJS(style)]} />;
}
