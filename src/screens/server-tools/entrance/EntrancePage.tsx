import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { BackButton, FastImageBackground, Header, Screen, useBackKey } from '@/components';
import { $styles } from '@/theme';
import { urlWithoutSize } from './useEntrance';

interface Props {
  background?: string;
  beforeBack?(): boolean;
  /** Shown on the right of the header. */
  action?: ReactNode;
  children?: ReactNode;
}

/** Page with a configured background picture, which extends below the status bar. */
export function EntrancePage({ background, beforeBack, action, children }: Props) {
  useBackKey(beforeBack);
  return (
    <Screen backgroundColor="#FFF8F0">
      <FastImageBackground uri={urlWithoutSize(background)} style={$styles.flex1}>
        <Header
          LeftActionComponent={<BackButton beforeBack={beforeBack} style={styles.back} />}
          RightActionComponent={action}
        />
        {children}
      </FastImageBackground>
    </Screen>
  );
}

const styles = StyleSheet.create({ back: { paddingRight: 20 } });
