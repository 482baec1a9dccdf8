import { observer } from 'mobx-react-lite';
import { useContext, useRef } from 'react';
import { Image, type ImageProps, type ImageURISource } from 'react-native';
import { ScrollWindowContext } from './ScrollWindow';

interface Props extends Omit<ImageProps, 'source'> {
  source?: ImageURISource;
}

/** Image in a long list. While the list scrolls fast, it doesn't load new images. */
export const RowImage = observer(({ source, ...rest }: Props) => {
  const page = useContext(ScrollWindowContext);
  const shown = useRef<string>(undefined);
  // Reads `isRushing` only while an image waits, so that the others don't render on scrolling.
  if (shown.current !== source?.uri && !page?.isRushing) shown.current = source?.uri;
  return (
    <Image
      {...rest}
      resizeMethod="resize"
      source={shown.current === source?.uri ? source : undefined}
    />
  );
});
