import { useEffect, useState } from 'react';
import { Text, type TextProps } from '../Text';

/** Animates from zero to three dots. Set a fixed width, or the elements beside it will move. */
export function RunningDots(props: TextProps) {
  const [count, setCount] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setCount((last) => (last + 1) % 4), 500);
    return () => clearInterval(timer);
  }, []);
  return <Text text={'.'.repeat(count)} numberOfLines={1} ellipsizeMode="clip" {...props} />;
}
