/*
 * Holds what the alias panels for words and for sound effects have in common: the rules for the
 * selection, the hint and the two rows that show the original beside its replacement.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors } from '@/theme';
import { LabelledRow, OriginalText, panelStyles } from './Panel';
import { useSelection } from './selection';

const MAX_LENGTH = 10;

/**
 * Selection that gets an alias of either kind. It must not contain "#", which ends the words in the
 * tag.
 */
export const useAliasSelection = () =>
  useSelection('请选择需要设置\n别名的文字哦', (text) => {
    // Checked before the "#", so a text with both problems reports its length. Ten characters pass
    // and eleven don't; `length` counts UTF-16 units, so many emoji count as two.
    if (text.length > MAX_LENGTH) return `最多只能选择${MAX_LENGTH}个字符哦`;
    return text.includes('#') ? '选中内容含有特殊字符' : undefined;
  });

export const aliasHint = (replacement: string) =>
  `长按最多选择${MAX_LENGTH}个字符，设置别名\n朗读时，将自动把该文本按照替换后的${replacement}生成配音\n例如：设置「YYDS」朗读为「永远的神」`;

interface Props {
  original: string;
  label: string;
  /**
   * Undefined and '' both show the placeholder in its paler colour.
   */
  value: string | undefined;
  placeholder: string;
  accessory: ReactNode;
  onPress(): void;
}

/** The selected words, and below them what is spoken instead. */
export const Replacement = ({ original, label, value, placeholder, accessory, onPress }: Props) => (
  <>
    <OriginalText text={original} />
    <LabelledRow label={label}>
      <View style={[panelStyles.box, panelStyles.wide, styles.outlined]}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={label}
          style={StyleSheet.absoluteFill}
          onPress={onPress}
        />
        <Text
          text={value || placeholder}
          size="14"
          numberOfLines={1}
          style={[styles.text, !value && styles.placeholder]}
        />
        {accessory}
      </View>
    </LabelledRow>
  </>
);

/**
 * The box is covered by a Pressable drawn behind its content. `pointerEvents: 'none'` lets a tap
 * on the text fall through to it, while an accessory such as a button lies on top and can take its
 * own taps.
 */
const styles = StyleSheet.create({
  outlined: { borderWidth: 1, borderColor: colors.border, backgroundColor: colors.white },
  text: { flex: 1, pointerEvents: 'none' },
  placeholder: { color: colors.palette.neutral500 },
});
