import { useEffect, useState } from 'react';
import { Image, type ImageProps } from 'react-native';
import { getImageRatioFromUri } from '@/components';
import { urlWithoutSize } from './useEntrance';

interface Props extends Omit<ImageProps, 'source'> {
  url?: string;
  width: number;
  /** Used until the aspect ratio is known. */
  fallbackHeight: number;
}

/** Returns width divided by height, from the size in the URL or else from the picture itself. */
function useRatio(url: string | undefined): number | undefined {
  const named = getImageRatioFromUri(url);
  const [measured, setMeasured] = useState<Record<string, number>>({});
  const uri = urlWithoutSize(url);
  useEffect(() => {
    if (named || !uri) return;
    Image.getSize(uri).then(
      ({ width, height }) => setMeasured((known) => ({ ...known, [uri]: width / height })),
      () => {},
    );
  }, [uri, named]);
  return named ?? measured[uri];
}

/** Picture from the configuration, with a fixed width. */
export function EntranceImage({ url, width, fallbackHeight, style, ...rest }: Props) {
  const ratio = useRatio(url);
  if (!url) return null;
  const size = { width, height: ratio ? width / ratio : fallbackHeight };
  return (
    <Image
      resizeMode="contain"
      {...rest}
      source={{ uri: urlWithoutSize(url) }}
      style={[size, style]}
    />
  );
}
