import { AudioQuickPlayer, type AudioQuickPlayerProps } from '@/media/player';

type SoundPlayerProps = Pick<AudioQuickPlayerProps, 'ref'> & { path?: string };

/** The small player, for what FFmpeg reads: a path of the phone, or a web address. */
export const SoundPlayer = ({ path = '', ref }: SoundPlayerProps) => (
  <AudioQuickPlayer ref={ref} audioPath={path.replace(/^\//, 'file:///')} />
);
