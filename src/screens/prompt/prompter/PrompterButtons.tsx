/*
 * Draws a row of buttons from a table and reports the kind of the tapped one. Launching is left to
 * the parent, which lets PromptScreen record an event first.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Button } from '@/components';
import { radius, spacing } from '@/theme';
import {
  IMG_PROMPT_CAMERA_ICON,
  IMG_PROMPT_FLOAT_ICON,
  IMG_PROMPT_PANEL_ICON,
} from '@/theme/pictures';
import type { PrompterKind } from './launch';

/**
 * The order here is the order on screen. The const assertion keeps each kind a literal; as a plain
 * string it wouldn't be accepted by onPress, which expects a PrompterKind.
 */
const BUTTONS = [
  { kind: 'board', text: '提词板', icon: IMG_PROMPT_PANEL_ICON, type: 'default' },
  { kind: 'shoot', text: '拍摄提词', icon: IMG_PROMPT_CAMERA_ICON, type: 'default' },
  { kind: 'float', text: '悬浮提词', icon: IMG_PROMPT_FLOAT_ICON, type: 'primary-linear-gradient' },
] as const;

/** Row of buttons below a text that is being edited. */
export const PrompterButtons = ({ onPress }: { onPress(kind: PrompterKind): void }) => (
  <View style={styles.row}>
    {BUTTONS.map(({ kind, text, icon, type }) => (
      <Button
        key={kind}
        type={type}
        text={text}
        textProps={{ size: '14', weight: '500' }}
        LeftActionComponent={<Image source={icon} style={styles.icon} />}
        radius={radius.$12}
        style={styles.button}
        onPress={() => onPress(kind)}
      />
    ))}
  </View>
);

/**
 * Equal flex gives the buttons the same width whatever their labels.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.$8 },
  button: { flex: 1, height: 48 },
  icon: { width: 20, height: 20 },
});
