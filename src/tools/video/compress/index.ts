export { VideoPlayControls } from '../common/VideoPlayControls';
export { VideoThumbnailBar } from '../common/VideoThumbnailBar';
export { CompressionHelpModal } from './CompressionHelpModal';
export { CompressionInfo } from './CompressionInfo';
export { CompressionSelector } from './CompressionSelector';
export { VideoCompressScreen } from './VideoCompressScreen';
