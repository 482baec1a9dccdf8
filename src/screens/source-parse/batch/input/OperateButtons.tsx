/*
 * Shows the button that starts the batch, with the line choice beside it once
 * `SourceParseController` has a selected line node. Being an observer, the row adapts when that
 * selection appears or goes away.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components';
import { platformSizes } from '@/screens/download';
import { radius, spacing } from '@/theme';
import { SourceParseController } from '../../SourceParseController';
import { BatchContentController } from '../BatchContentController';
import { LineNodeButton } from './LineNodeButton';

export const OperateButtons = observer(() => (
  <View style={styles.row}>
    {SourceParseController.shared().selectedLineNode && (
      <View style={styles.line}>
        <LineNodeButton />
      </View>
    )}
    <Button
      type="primary-linear-gradient"
      text="开始批量提取"
      textProps={{ size: '18', weight: '700' }}
      radius={radius.$12}
      onPress={BatchContentController.shared().didParseButtonClicked}
      style={styles.start}
    />
  </View>
));

/**
 * The flex values are shares: 119 to 229 gives the line about a third, and without it the start
 * button fills the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.$8 },
  line: { flex: 119 },
  start: { flex: 229, height: platformSizes.sourceParsePrimaryActionHeight },
});
