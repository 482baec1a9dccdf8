/**
 * Starts a video. Browsers block sound before the user's first touch, so in that case it starts on
 * the next one.
 */
export async function play(video: HTMLVideoElement, isWanted: () => boolean): Promise<void> {
  try {
    await video.play();
  } catch (error) {
    if ((error as Error).name !== 'NotAllowedError') return;
    const retry = () => isWanted() && void play(video, isWanted);
    window.addEventListener('pointerup', retry, { once: true });
  }
}

export const progressOf = ({ currentTime, buffered }: HTMLVideoElement) => ({
  currentTime,
  playableDuration: buffered.length ? buffered.end(buffered.length - 1) : 0,
});

export const failureOf = ({ error }: HTMLVideoElement) =>
  new Error(error?.message || `无法播放（${error?.code ?? 0}）`);
