import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { BackButton, Header, useBackKey } from '@/components';
import { IMG_PROMPT_TAG } from '@/theme/pictures';

interface Props {
  /** The button on the right. */
  children: ReactNode;
  /** Return true to stay on the screen. */
  beforeBack?(): boolean;
}

/** Header with the teleprompter's title. */
export function PromptHeader({ children, beforeBack }: Props) {
  useBackKey(beforeBack);
  return (
    <Header
      LeftActionComponent={
        <View style={styles.left}>
          <BackButton beforeBack={beforeBack} />
          <Image source={IMG_PROMPT_TAG} accessibilityLabel="提词器" style={styles.title} />
        </View>
      }
      RightActionComponent={children}
    />
  );
}

const styles = StyleSheet.create({
  left: { flexDirection: 'row', alignItems: 'center' },
  title: { width: 164, height: 36 },
});
