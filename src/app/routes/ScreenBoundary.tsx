import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackButton, Button, Header, Screen, Text } from '@/components';
import { colors, spacing } from '@/theme';

interface Props {
  /** A tab has the tab bar as its way out; every other screen gets a back button. */
  isTab: boolean;
  children: ReactNode;
}

/** A fault in drawing costs one screen, not the app. */
export class ScreenBoundary extends Component<Props> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override render() {
    const { isTab, children } = this.props;
    if (!this.state.hasFailed) return children;
    const retry = () => this.setState({ hasFailed: false });
    return <ScreenFailure text="页面出错了" isTab={isTab} onRetry={retry} />;
  }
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
