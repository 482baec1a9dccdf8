export { AnchorAvatar, AnchorAvatarClone } from './components/avatars';
export { DubbingController } from './model/DubbingController';
export type { DubbingEmotion, VoiceInfo } from './model/types';
export { resolveVoiceInfoTagUrls } from './model/voices';
export { DubbingContentController } from './workspace/DubbingContentController';
