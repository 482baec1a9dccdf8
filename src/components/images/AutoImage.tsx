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

/** An image that sizes itself by its aspect ratio. */
export function AutoImage({ source, maxWidth, maxHeight, style, ...rest }: AutoImageProps) {
  // MobX observables must be converted for the native image view.
  const plain = toJS(source);
  const found: ImageURISource = plain ? Image.resolveAssetSource(plain) : {};
  const { uri, headers, width, height } = found;
  const box = { maxWidth, maxHeight };
  // Bundled images have a known size.
  const known = width && height ? fitInto({ width, height }, box) : undefined;
  const asked = useAutoImage(known ? '' : uri, headers, box);
  return <Image {...rest} source={plain} style={[known ?? asked, toJS(style)]} />;
}
