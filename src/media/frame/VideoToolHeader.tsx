/*
 * Lays out the top bar of a tool, with a back button on the left and one action on the right. The
 * action comes from `rightAccessory` if that is given, otherwise from a button whose text, handler
 * and disabled state are each taken from `rightButton` first and from the export props second. The
 * parent holds all state, including whether an export is running.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Button, Header, PressableIcon } from '@/components';
import { colors, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';

export interface VideoToolHeaderProps {
  title: string;
  onBack(): void;
  onExport?(): void;
  /**
   * Also blocks the back button, which `exportDisabled` leaves usable.
   */
  exporting?: boolean;
  exportDisabled?: boolean;
  /** An empty text hides the button. */
  exportText?: string;
  exportIcon?: IconKey;
  exportBgColor?: string;
  /** Replaces the button. */
  rightAccessory?: ReactNode;
  /**
   * Overrides the export button field by field: with only `text` set, a press still calls
   * `onExport`.
   */
  rightButton?: { text?: string; onPress?(): void; disabled?: boolean };
}

/** Header of a tool: back button, title and export button. */
export function VideoToolHeader({
  title,
  onBack,
  onExport,
  exporting = false,
  exportDisabled = false,
  exportText = '导出',
  exportIcon,
  exportBgColor = colors.tint,
  rightAccessory,
  rightButton,
}: VideoToolHeaderProps) {
  // An empty `rightButton.text` is kept, not replaced by `exportText`, and so hides the button
  // too.
  const text = rightButton?.text ?? exportText;
  // An explicit `false` in `rightButton.disabled` wins even during an export; leave it undefined
  // to follow the export state.
  const isDisabled = rightButton?.disabled ?? (exporting || exportDisabled);
  return (
    <Header
      title={title}
      containerStyle={styles.bar}
      LeftActionComponent={
        <PressableIcon
          icon="back_small"
          disabled={exporting}
          hitSlop={10}
          accessibilityLabel="返回"
          onPress={onBack}
          containerStyle={styles.back}
        />
      }
      RightActionComponent={
        rightAccessory ??
        (!!text && (
          <Button
            text={text}
            disabled={isDisabled}
            iconProps={exportIcon && { icon: exportIcon, size: 14, color: colors.white }}
            textProps={{ size: '14', weight: '500', style: styles.buttonText }}
            onPress={rightButton?.onPress ?? onExport}
            style={[
              styles.button,
              { backgroundColor: exportBgColor },
              isDisabled && styles.disabled,
            ]}
          />
        ))
      }
    />
  );
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: spacing.$10 },
  back: { width: 42, height: 44, justifyContent: 'center' },
  button: { height: 30, paddingHorizontal: spacing.$14, borderRadius: 15 },
  buttonText: { color: colors.white },
  disabled: { opacity: 0.5 },
});
