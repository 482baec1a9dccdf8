/*
 * Lays out the start button in a row, with the line node button to its left while a node is
 * selected. The row observes the shared controller, so it changes with the selection.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '@/components';
import { platformSizes } from '@/screens/download';
import { radius, spacing } from '@/theme';
import { SourceParseController } from '../stores/SourceParseController';
import { LineNodeButton } from './LineNodeButton';

type Props = Pick<ButtonProps, 'text' | 'onPress'>;

/** The wide button below an input. */
export const StartButton = (props: Props) => (
  <Button
    {...props}
    type="primary-linear-gradient"
    textProps={{ size: '18', weight: '700' }}
    radius={radius.$12}
    style={styles.start}
  />
);

/** The line node button, and the button that starts the extraction. */
export const OperateButtons = observer((start: Props) => (
  <View style={styles.row}>
    {SourceParseController.shared().selectedLineNode && (
      <View style={styles.line}>
        <LineNodeButton />
      </View>
    )}
    <StartButton {...start} />
  </View>
));

/**
 * The flex values split the row 119 to 229. Without a node the `line` wrapper is left out too,
 * since its flex would otherwise keep an empty share.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.$8 },
  line: { flex: 119 },
  start: { flex: 229, height: platformSizes.sourceParsePrimaryActionHeight },
});
