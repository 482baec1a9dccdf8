export { VideoPlayControls } from '../common/VideoPlayControls';
export { VideoMirrorScreen } from './VideoMirrorScreen';
