import { useEffect, useState } from 'react';
import { Text, type TextProps } from '../Text';

/** None to three dots in turn. Give it a width, so that what stands beside it keeps still. */
export function RunningDots(props: TextProps) {
  const [count, setCount] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setCount((last) => (last + 1) % 4), 500);
    return () => clearInterval(timer);
  }, []);
  return <Text text={'.'.repeat(count)} numberOfLines={1} ellipsizeMode="clip" {...props} />;
}
