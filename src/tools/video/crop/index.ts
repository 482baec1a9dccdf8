export { AspectRatioSelector } from '../common/crop/AspectRatioSelector';
export { CropOverlay } from '../common/crop/CropOverlay';
export { TrimBar } from '../common/trim/TrimBar';
export { VideoPlayControls } from '../common/VideoPlayControls';
export { VideoClipCanvasScreen } from './VideoClipCanvasScreen';
