/*
 * Finds the natural size of a remote image and scales it to the caller's box. A size in the URL is
 * used at once; otherwise the image is asked for it, with headers if there are any. The answer is
 * kept as state and fitted on each render, so a changed box needs no new request.
 */
import { useLayoutEffect, useState } from 'react';
import { Image, PixelRatio } from 'react-native';
import { getImageSizeFromUri, type Size } from './imageSizes';

export interface ImageBox {
  maxWidth?: number;
  maxHeight?: number;
}

const none: Size = { width: 0, height: 0 };
const round = PixelRatio.roundToNearestPixel;

export function fitInto({ width, height }: Size, { maxWidth, maxHeight }: ImageBox): Size {
  if (width === 0 && height === 0) return none;
  if (maxWidth && maxHeight) {
    // The smaller factor keeps both sides within the box, and it may enlarge: 100 × 50 in 300 ×
    // 300 has the factors 3 and 6, which gives 300 × 150.
    const factor = Math.min(maxWidth / width, maxHeight / height);
    return { width: round(width * factor), height: round(height * factor) };
  }
  if (maxWidth) return { width: maxWidth, height: round((maxWidth * height) / width) };
  if (maxHeight) return { width: round((maxHeight * width) / height), height: maxHeight };
  return { width, height };
}

/** The size at which to render a remote image; 0 × 0 while its own size is unknown. */
export function useAutoImage(uri = '', headers?: Record<string, string>, box: ImageBox = {}): Size {
  const [natural, setNatural] = useState(() => getImageSizeFromUri(uri) ?? none);
  // Headers are compared as text, because a new but equal object on each render would otherwise
  // restart the effect.
  const sent = JSON.stringify(headers ?? {});

  useLayoutEffect(() => {
    if (!uri) return;
    let isCurrent = true;
    const take = (width: number, height: number) => {
      if (isCurrent) setNatural({ width, height });
    };
    const written = getImageSizeFromUri(uri);
    if (written) take(written.width, written.height);
    else if (sent === '{}') Image.getSize(uri, take, () => {});
    else Image.getSizeWithHeaders(uri, JSON.parse(sent), take, () => {});
    return () => {
      // Makes `take` ignore an answer that arrives after the URL has changed or the component is
      // gone.
      isCurrent = false;
    };
  }, [uri, sent]);

  return fitInto(natural, box);
}
