/*
 * Lists the conditions of a reward, each as a rich text with a button that runs the condition's
 * deep link actions. A row without actions has text only.
 */
import { StyleSheet, View } from 'react-native';
import { Button, RichText } from '@/components';
import { DeepLinkControllerStatic } from '@/services/deepLinks';
import { colors, radius } from '@/theme';
import type { Condition } from '../model/types';
import { look, scaled } from './look';
import { RewardActionButton } from './RewardActionButton';

/** Condition for a reward. Its button also works once the condition is met. */
function ConditionRow({ item, hideBorder }: { item: Condition; hideBorder: boolean }) {
  // Spread into either button before its own props, so both states share one handler and text
  // size.
  const button = {
    textProps: { size: '13', weight: '500' },
    radius: radius.$8,
    onPress: () => DeepLinkControllerStatic.doActions(item.dp_actions),
  };
  // The double negation below matters: a bare length of 0 would be rendered as text outside a
  // Text, which React Native rejects.
  return (
    <View style={[look.row, styles.row, !hideBorder && look.hairline]}>
      <RichText text={item.des} style={styles.description} textStyle={styles.text} />
      {!!item.dp_actions?.length &&
        (item.status ? (
          <Button {...button} type="secondary" text="已完成" style={styles.done} />
        ) : (
          <RewardActionButton {...button} text="前往" style={styles.go} />
        ))}
    </View>
  );
}

/**
 * Missing conditions give no rows. The last row has no line below it: with 3 conditions, index 2
 * hides it.
 */
export const ConditionRows = ({ conditions = [] }: { conditions?: Condition[] }) =>
  conditions.map((item, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: conditions have no id, and keep their order
    <ConditionRow key={index} item={item} hideBorder={index === conditions.length - 1} />
  ));

const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', gap: scaled(6), paddingVertical: scaled(16) },
  description: { flex: 1 },
  text: { fontSize: 13, lineHeight: 20, fontWeight: '500', color: colors.text },
  go: { width: scaled(56), height: scaled(30) },
  done: { width: scaled(66), height: scaled(30) },
});
