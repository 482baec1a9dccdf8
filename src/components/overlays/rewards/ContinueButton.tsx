/*
 * Counts the seconds down in state and passes the rest to `RewardButton` as a label suffix and a
 * disabled flag, so presses get through only at 0.
 */
import { useEffect, useState } from 'react';
import { RewardButton } from './RewardButton';

interface ContinueButtonProps {
  look?: 'red' | 'orange';
  onPress: () => void;
}

const SECONDS = 3;

/** Closes a reward dialog; disabled during a short countdown. */
export function ContinueButton({ look, onPress }: ContinueButtonProps) {
  const [left, setLeft] = useState(SECONDS);
  const isReady = left === 0;
  useEffect(() => {
    // At 0 the cleanup has cleared the interval, and no new one starts.
    if (isReady) return;
    const timer = setInterval(() => setLeft((now) => Math.max(0, now - 1)), 1000);
    return () => clearInterval(timer);
  }, [isReady]);

  const countdown = isReady ? '' : `（${left}s）`;
  return (
    <RewardButton
      text={`继续赚积分${countdown}`}
      look={look}
      disabled={!isReady}
      onPress={onPress}
    />
  );
}
