export { TrimBar } from '../common/trim/TrimBar';
export { VideoPlayControls } from '../common/VideoPlayControls';
export { VideoClipTimeHeader } from './VideoClipTimeHeader';
export { VideoClipTimeScreen } from './VideoClipTimeScreen';
