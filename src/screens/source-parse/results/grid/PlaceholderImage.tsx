/*
 * Prefetches a picture by its URL and shows a bundled placeholder until that succeeds. If the
 * prefetch fails, the placeholder simply stays. Sources without a URL to prefetch skip the
 * waiting.
 */
import { useEffect, useState } from 'react';
import { Image, type ImageProps, type ImageSourcePropType } from 'react-native';
import {
  IMG_SOURCE_PARSE_AUDIO_POSTER_PLACEHOLDER,
  IMG_SOURCE_PARSE_IMAGE_PLACEHOLDER,
} from '@/theme/pictures';

const placeholders = {
  audio: IMG_SOURCE_PARSE_AUDIO_POSTER_PLACEHOLDER,
  image: IMG_SOURCE_PARSE_IMAGE_PLACEHOLDER,
};

interface Props extends Omit<ImageProps, 'source'> {
  source?: ImageSourcePropType;
  placeholder?: keyof typeof placeholders;
}

/** Returns the URL of a picture that can be prefetched, which is impossible with headers. */
const addressToFetch = (source?: ImageSourcePropType): string | undefined =>
  source &&
  typeof source === 'object' &&
  !Array.isArray(source) &&
  !('headers' in source && source.headers)
    ? (source as { uri?: string }).uri
    : undefined;

/** Shows a placeholder until the picture has loaded. */
export function PlaceholderImage({ source, placeholder, ...rest }: Props) {
  const uri = addressToFetch(source);
  // Holds the loaded URL instead of a flag, so a new source counts as not loaded from its first
  // render on.
  const [loaded, setLoaded] = useState<string>();
  useEffect(() => {
    if (!uri) return;
    let isCurrent = true;
    Image.prefetch(uri).then(
      (isLoaded) => isLoaded && isCurrent && setLoaded(uri),
      () => {},
    );
    // A late result for the previous URL must not replace `loaded`, or the placeholder would
    // return over the new picture.
    return () => {
      isCurrent = false;
    };
  }, [uri]);

  // With headers or a bundled image `uri` is undefined, so the source is shown at once.
  const isReady = source && !Array.isArray(source) && (!uri || loaded === uri);
  // Without a placeholder the source itself is rendered, prefetched or not.
  const stand = placeholder ? placeholders[placeholder] : source;
  return <Image {...rest} source={isReady ? source : stand} />;
}
