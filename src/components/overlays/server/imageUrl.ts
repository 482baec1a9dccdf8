import { Image } from 'react-native';
import { getImageRatioFromUri } from '../../images/imageSizes';

/** Width by height from the size at the end of a picture's address; 0 when it has none. */
export const getImageRatio = (url: string): number => getImageRatioFromUri(url) ?? 0;

/** Whether the picture got into the cache in time. */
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
