/*
 * Reads the shared controller inside an observer, so the label follows the selection without any
 * props. A press closes the keyboard, reports the click and then sets the flag from which
 * `LineNodeModal` takes its visibility.
 */
import { observer } from 'mobx-react-lite';
import { Keyboard, StyleSheet } from 'react-native';
import { Button } from '@/components';
import { platformSizes } from '@/screens/download';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { colors, radius } from '@/theme';
import { SourceParseController } from '../stores/SourceParseController';

/** Shows the selected line node (the server's route to the platforms) and opens the choice. */
export const LineNodeButton = observer(() => {
  // The setter is called without the controller in front of it, so it must not depend on its
  // receiver.
  const { selectedLineNode, setLineNodeModalVisible } = SourceParseController.shared();
  // Without a selected node there is no name to show, so nothing is drawn.
  if (!selectedLineNode) return null;
  const openPicker = () => {
    Keyboard.dismiss();
    UmengHelper.onEvent(UmengEventId.EventClickShowPlatform, { entry_from: 'line_node' });
    setLineNodeModalVisible(true);
  };
  return (
    <Button
      text={selectedLineNode.line_node_name}
      textProps={{ size: '18', numberOfLines: 1, style: styles.name }}
      rightIconProps={{ icon: 'triangle_black', size: 8 }}
      radius={radius.$12}
      onPress={openPicker}
      style={styles.button}
    />
  );
});

const styles = StyleSheet.create({
  button: {
    height: platformSizes.sourceParsePrimaryActionHeight,
    borderWidth: 1,
    borderColor: colors.border,
  },
  name: { color: colors.textSecondary },
});
