import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Spinner } from '@/components';

/**
 * One of several pages that share a place. It is built a step after it is first chosen, so that the
 * tap shows at once, and from then on keeps its state and its scroll position while it is hidden.
 */
export function KeptPage({ isActive, children }: { isActive: boolean; children: ReactNode }) {
  const [isBuilt, setBuilt] = useState(false);
  useEffect(() => {
    if (isActive) setBuilt(true);
  }, [isActive]);
  if (!isBuilt) return isActive && <Spinner />;
  return <View style={isActive ? styles.fill : styles.hidden}>{children}</View>;
}

const styles = StyleSheet.create({ fill: { flex: 1 }, hidden: { display: 'none' } });
