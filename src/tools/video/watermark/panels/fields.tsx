// Shared props of the panels for all four types.
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, TextInput, View } from 'react-native';
import { Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { ColorChoice } from '../../common/ColorChoice';
import { withoutMissingGlyphs } from '../../common/typedText';
import type { WatermarkConfig, WatermarkType } from '../configs';

/**
 * The type parameter ties the config to the changes. onChange receives just the fields that
 * differ, so the receiver has to merge them instead of replacing the config.
 */
export interface PanelProps<Type extends WatermarkType> {
  config: WatermarkConfig<Type>;
  onChange(changes: Partial<WatermarkConfig<Type>>): void;
}

/**
 * Asks for no more than the field the slider edits. Panels can therefore pass their whole config,
 * and the object reported back fits their partial onChange.
 */
interface SliderProps<Config> {
  config: Config;
  onChange(changes: Config): void;
}

/**
 * Not in points of the preview: sizes refer to a picture 720 high, so 24 is drawn as 12 in a
 * preview 360 high.
 */
export const FontSizeSlider = ({ config, onChange }: SliderProps<{ fontSize: number }>) => (
  <SliderRow
    label="大小"
    min={10}
    max={100}
    step={1}
    value={config.fontSize}
    onValueChange={(fontSize) => onChange({ fontSize })}
  />
);

/**
 * In percent; the preview divides by 100. The minimum of 10 keeps the mark from being made fully
 * transparent here.
 */
export const OpacitySlider = ({ config, onChange }: SliderProps<{ opacity: number }>) => (
  <SliderRow
    label="不透明度"
    min={10}
    max={100}
    step={1}
    format={(percent) => `${percent}%`}
    value={config.opacity}
    onValueChange={(opacity) => onChange({ opacity })}
  />
);

/**
 * With 'handled', a tap on a control takes effect while the keyboard is open, instead of merely
 * closing the keyboard.
 */
export const Panel = ({ children }: { children: ReactNode }) => (
  <ScrollView
    showsVerticalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    contentContainerStyle={styles.panel}
  >
    {children}
  </ScrollView>
);

export const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Text text={title} size="14" weight="500" />
    {children}
  </View>
);

interface TextFieldProps {
  value: string;
  maxLength: number;
  /** Also shows a character counter. */
  multiline?: boolean;
  onChange(text: string): void;
}

/**
 * onChange is split off from the spread props because TextInput's own onChange would receive an
 * event, not a string. Typed text passes through withoutMissingGlyphs before it is reported, and
 * since the input is controlled, it shows the filtered text once the caller passes that back. The
 * counter uses the string's length in UTF-16 units, so some characters count as two.
 */
export const TextField = ({ onChange, ...input }: TextFieldProps) => (
  <View style={styles.field}>
    <TextInput
      {...input}
      placeholder="请输入水印文字"
      placeholderTextColor={colors.textHint}
      onChangeText={(text) => onChange(withoutMissingGlyphs(text))}
      style={[styles.input, input.multiline && styles.lines]}
    />
    {input.multiline && (
      <Text
        text={`${input.value.length}/${input.maxLength}`}
        size="12"
        style={[controlStyles.dim, styles.counter]}
      />
    )}
  </View>
);

interface ColorFieldProps {
  label: string;
  color: string;
  onChange(color: string): void;
}

/**
 * Upper case is for display only: '#ffffff' reads #FFFFFF, while the color prop is passed on as it
 * is.
 */
export const ColorField = (field: ColorFieldProps) => (
  <ColorChoice {...field} text={field.color.toUpperCase()} sheet={{ title: '颜色选择' }} />
);

const styles = StyleSheet.create({
  panel: { gap: spacing.$8, padding: spacing.$16, paddingTop: spacing.$12 },
  section: { gap: spacing.$8, paddingVertical: spacing.$4 },
  field: { padding: spacing.$10, borderRadius: radius.$8, backgroundColor: colors.fill },
  input: { minHeight: 22, padding: 0, fontSize: 14, color: colors.text },
  lines: { height: 42, textAlignVertical: 'top' },
  counter: { textAlign: 'right' },
});
