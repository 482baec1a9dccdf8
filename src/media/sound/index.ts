export { SoundHost } from './SoundHost';
export { soundBus } from './soundBus';
export {
  createPlayer,
  type PlayOptions,
  type Sound,
  type SoundStatus,
  useSound,
} from './useSound';
