import { useEffect, useState } from 'react';
import { hostSound } from './SoundHost';
import { soundBus } from './soundBus';

export interface PlayOptions {
  /** A URL or path. */
  uri: string;
  /** Playback speed; 1 is normal. */
  speed?: number;
  /** From 0 to 1. */
  volume?: number;
  /** Called when the sound has played to its end, but not when it is stopped. */
  onEnd?(): void;
}

export interface Sound {
  loading: boolean;
  isPlaying: boolean;
  /** Whether the last sound could not be played. */
  error: boolean;
  play(options: PlayOptions): void;
  stop(): void;
}

export type SoundStatus = 'idle' | 'loading' | 'playing' | 'failed';

/**
 * Player for a store whose sound does not belong to a single component. `open` registers it and
 * returns a function that closes it.
 */
export function createPlayer(setStatus: (status: SoundStatus) => void) {
  let release: (() => void) | undefined;
  let isOpen = true;

  function end(status: SoundStatus) {
    release?.();
    release = undefined;
    setStatus(status);
  }
  const stop = () => end('idle');

  function play({ onEnd, ...sound }: PlayOptions) {
    // The sound may have been loading while the component unmounted, after which nobody could stop
    // it.
    if (!isOpen) return;
    soundBus.trigger();
    if (!sound.uri) return setStatus('failed');
    setStatus('loading');
    const whileCurrent = (react: () => void) => () => release === mine && react();
    const mine: () => void = hostSound({
      ...sound,
      onLoad: whileCurrent(() => setStatus('playing')),
      onError: whileCurrent(() => end('failed')),
      onEnd: whileCurrent(() => {
        stop();
        onEnd?.();
      }),
    });
    release = mine;
  }

  function open() {
    isOpen = true;
    const unsubscribe = soundBus.subscribe(stop);
    return () => {
      isOpen = false;
      stop();
      unsubscribe();
    };
  }

  return { play, stop, open };
}

/**
 * Plays preview sounds in a component. They stop when it unmounts, or when another sound starts.
 */
export function useSound(): Sound {
  const [status, setStatus] = useState<SoundStatus>('idle');
  const [{ play, stop, open }] = useState(() => createPlayer(setStatus));
  useEffect(open, []);
  return {
    loading: status === 'loading',
    isPlaying: status === 'playing',
    error: status === 'failed',
    play,
    stop,
  };
}
