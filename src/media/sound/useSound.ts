import { useEffect, useState } from 'react';
import { hostSound } from './SoundHost';
import { soundBus } from './soundBus';

export interface PlayOptions {
  /** A web address or a path. */
  uri: string;
  /** 1 is normal. */
  speed?: number;
  /** 0 to 1. */
  volume?: number;
  /** When it has played to its end; not when it is stopped. */
  onEnd?(): void;
}

export interface Sound {
  loading: boolean;
  isPlaying: boolean;
  /** The last sound could not be played. */
  error: boolean;
  play(options: PlayOptions): void;
  stop(): void;
}

export type SoundStatus = 'idle' | 'loading' | 'playing' | 'failed';

/** For a store whose sound belongs to no single view; `open` puts it on the bus. */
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
    // A sound that was waited for may come after its view has gone, where nobody could stop it.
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

/** A view's preview sound. It ends with the view, and when another sound starts anywhere. */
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
