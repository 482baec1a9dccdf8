/*
 * Shows a remote picture and falls back to a local one when there is no address or loading fails.
 */
import { useState } from 'react';
import { Image, type ImageProps, type ImageSourcePropType } from 'react-native';

export interface PosterProps extends Omit<ImageProps, 'source'> {
  remoteImageUri?: string | null;
  /** Shown without a remote picture, and when that one fails. */
  defaultImage: ImageSourcePropType;
}

export function Poster({ remoteImageUri, defaultImage, onError, ...rest }: PosterProps) {
  // Remembers which pair of props failed instead of a plain flag, so a new address is tried
  // without any reset. `defaultImage` is compared by identity: an object built anew on each render
  // of the parent would make the failed address load again.
  const [failed, setFailed] = useState<Pick<PosterProps, 'remoteImageUri' | 'defaultImage'>>();
  const hasFailed =
    failed?.remoteImageUri === remoteImageUri && failed?.defaultImage === defaultImage;
  return (
    <Image
      {...rest}
      source={remoteImageUri && !hasFailed ? { uri: remoteImageUri } : defaultImage}
      onError={(event) => {
        setFailed({ remoteImageUri, defaultImage });
        onError?.(event);
      }}
    />
  );
}
