import { useEffect, useState } from 'react';
import { Image, type ImageProps } from 'react-native';
import { getImageRatioFromUri } from '@/components';
import { bareUrl } from './useEntrance';

interface Props extends Omit<ImageProps, 'source'> {
  url?: string;
  width: number;
  /** While the picture's proportions are not known. */
  fallbackHeight: number;
}

/** Width over height: from the size in the address, else from the picture itself. */
function useRatio(url: string | undefined): number | undefined {
  const named = getImageRatioFromUri(url);
  const [measured, setMeasured] = useState<Record<string, number>>({});
  const uri = bareUrl(url);
  useEffect(() => {
    if (named || !uri) return;
    Image.getSize(uri).then(
      ({ width, height }) => setMeasured((known) => ({ ...known, [uri]: width / height })),
      () => {},
    );
  }, [uri, named]);
  return named ?? measured[uri];
}

/** A configured picture at a fixed width. */
export function EntranceImage({ url, width, fallbackHeight, style, ...rest }: Props) {
  const ratio = useRatio(url);
  if (!url) return null;
  const size = { width, height: ratio ? width / ratio : fallbackHeight };
  return (
    <Image resizeMode="contain" {...rest} source={{ uri: bareUrl(url) }} style={[size, style]} />
  );
}
