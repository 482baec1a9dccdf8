import { observer } from 'mobx-react-lite';
import { useContext, useRef } from 'react';
import { Image, type ImageProps, type ImageURISource } from 'react-native';
import { ScrollWindowContext } from './ScrollWindow';

interface Props extends Omit<ImageProps, 'source'> {
  source?: ImageURISource;
}

/** A picture within a long list. While the list rushes by, none is loaded that would be gone before it shows. */
export const RowImage = observer(({ source, ...rest }: Props) => {
  const page = useContext(ScrollWindowContext);
  const shown = useRef<string>(undefined);
  // Only a picture that waits watches the scroll.
  if (shown.current !== source?.uri && !page?.isRushing) shown.current = source?.uri;
  return (
    <Image
      {...rest}
      resizeMethod="resize"
      source={shown.current === source?.uri ? source : undefined}
    />
  );
});
