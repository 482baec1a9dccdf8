import { hasSize, type Size } from '@/tools/common/geometry';
import { limitScale, type Sheet, toPixels, whole } from '../common/sheets/sheet';

/**
 * Joins the pictures without gaps. In a column all are as wide as the widest, in a row as tall as
 * the tallest.
 */
export function spliceSheet(pictures: Size[], isVertical: boolean): Sheet {
  const across = ({ width, height }: Size) => (isVertical ? width : height);
  const breadth = Math.max(...pictures.map(across));
  const stretch = (start: number, length: number) =>
    isVertical
      ? { x: 0, y: start, width: breadth, height: length }
      : { x: start, y: 0, width: length, height: breadth };

  let end = 0;
  const places = pictures.map((picture) => {
    const length = ((isVertical ? picture.height : picture.width) * breadth) / across(picture);
    const place = stretch(end, length);
    end += length;
    return place;
  });
  const scale = limitScale(stretch(0, end));
  const { width, height } = toPixels(stretch(0, end), scale);
  const layers = places.map((place, picture) => ({
    picture,
    source: whole(pictures[picture]!),
    target: toPixels(place, scale),
  }));
  return { width, height, layers: layers.filter(({ target }) => hasSize(target)) };
}
