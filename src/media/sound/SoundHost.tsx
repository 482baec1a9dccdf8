import { action, observable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { VideoView } from '@/platform/views';
import { playableUri } from '../names';

export interface HostedSound {
  uri: string;
  speed?: number;
  volume?: number;
  onLoad(): void;
  onEnd(): void;
  onError(): void;
}

const current = observable.box<HostedSound & { id: number }>(undefined, { deep: false });
let lastId = 0;

/** Plays a sound, replacing the current one. Returns a function that stops only this sound. */
export const hostSound = action((sound: HostedSound): (() => void) => {
  const id = ++lastId;
  current.set({ ...sound, id });
  return action(() => {
    if (current.get()?.id === id) current.set(undefined);
  });
});

/** The hidden player for all `useSound` hooks, rendered at the app's root. */
export const SoundHost = observer(() => {
  const sound = current.get();
  if (!sound) return null;
  return (
    <VideoView
      key={sound.id}
      source={{ uri: playableUri(sound.uri) }}
      rate={sound.speed}
      volume={sound.volume}
      onLoad={sound.onLoad}
      onEnd={sound.onEnd}
      onError={sound.onError}
      style={styles.hidden}
    />
  );
});

const styles = StyleSheet.create({ hidden: { position: 'absolute', width: 0, height: 0 } });
