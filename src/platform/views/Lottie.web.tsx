/*
 * Plays an animation with lottie-web, which is only loaded when a component needs it, inside a
 * plain view. A change of the source or of a playback option destroys the player and starts a new
 * one; a new `onAnimationFinish` does not, since it is read from a ref.
 */
import type { AnimationItem } from 'lottie-web';
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { LottieProps } from './lottieProps';

const fitting = { contain: 'xMidYMid meet', cover: 'xMidYMid slice' };

export function Lottie({
  source,
  autoPlay = true,
  loop = true,
  speed = 1,
  resizeMode = 'contain',
  style,
  onAnimationFinish,
}: LottieProps) {
  const box = useRef<View>(null);
  const finish = useRef(onAnimationFinish);
  finish.current = onAnimationFinish;
  useEffect(() => {
    let animation: AnimationItem | undefined;
    let gone = false;
    import('lottie-web/build/player/lottie_light').then(({ default: player }) => {
      // The effect may have been cleaned up before the import ends, and a stale run must not add a
      // second player to the box.
      if (gone) return;
      animation = player.loadAnimation({
        container: box.current as unknown as Element,
        // Cloned, because the player modifies the data.
        animationData: structuredClone(source),
        autoplay: autoPlay,
        loop,
        rendererSettings: { preserveAspectRatio: fitting[resizeMode] },
      });
      animation.setSpeed(speed);
      animation.addEventListener('complete', () => finish.current?.());
    });
    return () => {
      gone = true;
      animation?.destroy();
    };
  }, [source, autoPlay, loop, speed, resizeMode]);
  return <View ref={box} style={style} />;
}
