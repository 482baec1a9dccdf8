import { Image } from 'react-native';

/** Width by height from the size at the end of a picture's address; 0 when it has none. */
export function getImageRatio(url: string): number {
  const size = /#width=(\d+)&height=(\d+)/.exec(url);
  const [width, height] = [Number(size?.[1]), Number(size?.[2])];
  return width && height ? width / height : 0;
}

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
