/*
 * Draws one toolbar tool as an icon above its title, and reports a press to the shared
 * KeyboardToolBarController. The button passes on nothing but the tool's type, so what the tool
 * does is decided there. Sizes and outer style come from the caller, which lets one button serve
 * several layouts.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle } from 'react-native';
import { Icon, shrinkToFit, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { DubbingContentController } from '../workspace/DubbingContentController';
import { KeyboardToolBarController } from './KeyboardToolBarController';
import type { DubbingFuncItem } from './tools';

interface Props {
  tool: DubbingFuncItem;
  iconSize: number;
  textSize: string;
  style: StyleProp<ViewStyle>;
}

export const ToolButton = observer(({ tool, iconSize, textSize, style }: Props) => {
  // The settings are read during render, so observer redraws the tag when the quality changes. For
  // other tool types the && stops early and the controller isn't touched.
  const isHd =
    tool.type === 'voice_setting' && DubbingContentController.shared().voice.settings.quality === 1;
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={tool.title}
      activeOpacity={0.5}
      style={[styles.key, style]}
      onPress={() => KeyboardToolBarController.shared().didToolBarItemPress(tool.type)}
    >
      <Icon icon={tool.icon} size={iconSize} />
      <Text {...shrinkToFit} text={tool.title} size={textSize} weight="500" style={styles.title} />
      {isHd && <Text text="48K" size="9" weight="700" style={styles.tag} />}
    </TouchableOpacity>
  );
});

const styles = StyleSheet.create({
  key: { alignItems: 'center', justifyContent: 'center', gap: spacing.$4 },
  title: { color: colors.textSecondary },
  tag: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 3,
    borderRadius: radius.$4,
    color: colors.white,
    backgroundColor: '#F59E0B',
  },
});
