/*
 * Ties each image route to a dynamic import that `lazyScreens` wraps in a component. The route
 * name need not match the folder: `ImageGrid` comes from `collage`, while `ImageGridFixed` comes
 * from `grid`. What has to match is the export, which is the key followed by `Screen`.
 */
import { lazyScreens } from './lazyScreens';

export const imageTools = lazyScreens({
  ImageClip: () => import('@/tools/image/crop/ImageClipScreen'),
  ImageCompress: () => import('@/tools/image/compress/ImageCompressScreen'),
  ImageExif: () => import('@/tools/image/exif/ImageExifScreen'),
  ImageFilter: () => import('@/tools/image/filter/ImageFilterScreen'),
  ImageFormatConvert: () => import('@/tools/image/format-convert/ImageFormatConvertScreen'),
  ImageGif: () => import('@/tools/image/gif/ImageGifScreen'),
  ImageMosaic: () => import('@/tools/image/mosaic/ImageMosaicScreen'),
  ImageToVideo: () => import('@/tools/image/to-video/ImageToVideoScreen'),
  ImageGrid: () => import('@/tools/image/collage/ImageGridScreen'),
  ImageGridFixed: () => import('@/tools/image/grid/ImageGridFixedScreen'),
  ImageNineCut: () => import('@/tools/image/nine-cut/ImageNineCutScreen'),
  ImageSplice: () => import('@/tools/image/splice/ImageSpliceScreen'),
  ImageThreeCover: () => import('@/tools/image/cover/ImageThreeCoverScreen'),
});
