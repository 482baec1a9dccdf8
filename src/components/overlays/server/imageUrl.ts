import { Image } from 'react-native';
import { getImageRatioFromUri } from '../../images/imageSizes';

/** Width / height from the size in an image's URL; 0 if there is none. */
export const getImageRatio = (url: string): number => getImageRatioFromUri(url) ?? 0;

/** Resolves with whether the image was cached before the timeout. */
export function prefetchImageWithTimeout(url: string, timeout: number): Promise<boolean> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => resolve(false), timeout);
    Image.prefetch(url)
      .then(
        (isFetched) => resolve(isFetched === true),
        () => resolve(false),
      )
      .finally(() => clearTimeout(timer));
  });
}
