export { SoundHost } from './SoundHost';
export { soundBus } from './soundBus';
export { type PlayOptions, type Sound, useSound } from './useSound';
