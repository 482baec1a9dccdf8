/*
 * Ties each video route to a dynamic import, so that opening one tool does not require loading the
 * others. `VideoClipTime`, for example, resolves to the export `VideoClipTimeScreen` of the module
 * in `trim`.
 */
import { lazyScreens } from './lazyScreens';

export const videoTools = lazyScreens({
  VideoClipCanvas: () => import('@/tools/video/crop/VideoClipCanvasScreen'),
  VideoClipTime: () => import('@/tools/video/trim/VideoClipTimeScreen'),
  VideoCompress: () => import('@/tools/video/compress/VideoCompressScreen'),
  VideoCoverModify: () => import('@/tools/video/cover/VideoCoverModifyScreen'),
  VideoExportAudio: () => import('@/tools/video/export-audio/VideoExportAudioScreen'),
  VideoExportImage: () => import('@/tools/video/export-image/VideoExportImageScreen'),
  VideoFormatConvert: () => import('@/tools/video/format-convert/VideoFormatConvertScreen'),
  VideoMirror: () => import('@/tools/video/mirror/VideoMirrorScreen'),
});
