import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, PressableIcon, shrinkToFit, Text, useSafeAreaInsetsStyle } from '@/components';
import { colors, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';

export interface VideoToolHeaderProps {
  title: string;
  onBack(): void;
  onExport?(): void;
  exporting?: boolean;
  exportDisabled?: boolean;
  /** An empty text hides the button. */
  exportText?: string;
  exportIcon?: IconKey;
  exportBgColor?: string;
  /** Replaces the button. */
  rightAccessory?: ReactNode;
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
  const text = rightButton?.text ?? exportText;
  const isDisabled = rightButton?.disabled ?? (exporting || exportDisabled);
  return (
    <View style={useSafeAreaInsetsStyle(['top'])}>
      <View style={styles.bar}>
        <Text {...shrinkToFit} text={title} size="16" weight="600" style={styles.title} />
        <PressableIcon
          icon="back_small"
          disabled={exporting}
          hitSlop={10}
          accessibilityLabel="返回"
          onPress={onBack}
          containerStyle={styles.back}
        />
        {rightAccessory ??
          (text ? (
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
          ) : (
            <View style={styles.back} />
          ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: spacing.$10,
  },
  back: { width: 42, height: 44, justifyContent: 'center' },
  title: {
    position: 'absolute',
    left: 100,
    right: 100,
    color: colors.text,
    textAlign: 'center',
    pointerEvents: 'none',
  },
  button: { height: 30, paddingHorizontal: spacing.$14, borderRadius: 15 },
  buttonText: { color: colors.white },
  disabled: { opacity: 0.5 },
});
