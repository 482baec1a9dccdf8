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

type Status = 'idle' | 'loading' | 'playing' | 'failed';

function createPlayer(setStatus: (status: Status) => void) {
  let release: (() => void) | undefined;
  let isOpen = true;
  let leaveBus: (() => void) | undefined;

  function end(status: Status) {
    release?.();
    release = undefined;
    leaveBus?.();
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

  function open(outlivesView: boolean) {
    isOpen = true;
    const unsubscribe = soundBus.subscribe(stop);
    return () => {
      isOpen = false;
      if (!outlivesView) stop();
      // A sound that plays on must still give way to the next one.
      if (release) leaveBus = unsubscribe;
      else unsubscribe();
    };
  }

  return { play, stop, open };
}

/** A view's preview sound. It ends when another sound starts anywhere, and as a rule with the view. */
export function useSound({ outlivesView = false } = {}): Sound {
  const [status, setStatus] = useState<Status>('idle');
  const [{ play, stop, open }] = useState(() => createPlayer(setStatus));
  useEffect(() => open(outlivesView), []);
  return {
    loading: status === 'loading',
    isPlaying: status === 'playing',
    error: status === 'failed',
    play,
    stop,
  };
}
