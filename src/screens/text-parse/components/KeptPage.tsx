import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Spinner } from '@/components';

/**
 * One of several pages in the same place. Its content is mounted after the tap has been rendered,
 * and then keeps its state and scroll position while hidden.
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
