import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { BackButton, Header } from '@/components';
import { IMG_PROMPT_TAG } from '@/theme/pictures';

/** Header with the teleprompter's title on the left and a button on the right. */
export const PromptHeader = ({ children }: { children: ReactNode }) => (
  <Header
    LeftActionComponent={
      <View style={styles.left}>
        <BackButton />
        <Image source={IMG_PROMPT_TAG} accessibilityLabel="提词器" style={styles.title} />
      </View>
    }
    RightActionComponent={children}
  />
);

const styles = StyleSheet.create({
  left: { flexDirection: 'row', alignItems: 'center' },
  title: { width: 164, height: 36 },
});
