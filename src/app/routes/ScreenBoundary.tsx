import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackButton, Button, ErrorBoundary, Header, Screen, Text } from '@/components';
import { reloadObservedValues } from '@/services/RemoteValue';
import { colors, spacing } from '@/theme';

interface Props {
  /** Whether the screen is a tab. Other screens get a back button. */
  isTab: boolean;
  children: ReactNode;
}

/** Error boundary, so that a rendering error only affects one screen. */
export function ScreenBoundary({ isTab, children }: Props) {
  const hasReloaded = useRef(false);

  /**
   * A cached response that cannot be rendered would prevent the screen from requesting a new one.
   */
  async function redrawWithFreshConfigs(redraw: () => void) {
    if (hasReloaded.current) return;
    hasReloaded.current = true;
    await reloadObservedValues();
    redraw();
  }

  const failure = (redraw: () => void) => {
    const retry = () => {
      hasReloaded.current = false;
      redraw();
    };
    return <ScreenFailure text="页面出错了" isTab={isTab} onRetry={retry} />;
  };
  return (
    <ErrorBoundary fallback={failure} onError={redrawWithFreshConfigs}>
      {children}
    </ErrorBoundary>
  );
}

export const ScreenFailure = (props: { text: string; isTab: boolean; onRetry(): void }) => (
  <Screen>
    {!props.isTab && <Header LeftActionComponent={<BackButton />} />}
    <View style={styles.content}>
      <Text text={props.text} size="16" style={styles.text} />
      <Button type="primary" text="重试" style={styles.retry} onPress={props.onRetry} />
    </View>
  </Screen>
);

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.$16 },
  text: { color: colors.textDim },
  retry: { width: 120, height: 40, borderRadius: 20 },
});
