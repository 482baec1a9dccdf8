/*
 * Provides the titled cards from which the generator screens build their forms. The field cards
 * read their value from generator.form, write back through a form action and are locked while the
 * generator is busy. The ratio and style cards share the chip builder and render nothing if the
 * form has no options, so screens can include them unconditionally.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, TextInput, View } from 'react-native';
import { Card, Chip, Chips, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import type { Generator } from './Generator';

/**
 * Serves both as the minimum width of a chip and as the step for scrolling, so a change affects
 * both.
 */
const CHIP_WIDTH = 64;

export const CardSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <Card>
    <View style={styles.heading}>
      <View style={styles.accent} />
      <Text text={title} size="15" weight="600" />
    </View>
    {children}
  </Card>
);

/**
 * A plain function rather than a component, so it runs within the observed render of its caller.
 * The Set removes repeated options, which would otherwise give duplicate keys.
 */
const chips = (
  options: string[],
  chosen: string,
  choose: (option: string) => void,
  disabled: boolean,
) =>
  [...new Set(options)].map((option) => (
    <Chip
      key={option}
      label={option}
      isSelected={option === chosen}
      disabled={disabled}
      style={styles.chip}
      onPress={() => choose(option)}
    />
  ));

export const RatioCard = observer(({ generator: { form, isBusy } }: { generator: Generator }) => {
  const row = useRef<ScrollView>(null);
  // This is -1 if the prefilled ratio is not in the list.
  const position = form.ratios.indexOf(form.prefilledRatio);
  // Scrolls to the ratio of an earlier task, which may be out of sight.
  useEffect(() => {
    // Leaves room for two chips before the target: position 5 scrolls by 3 chip widths and gaps,
    // positions 0 to 2 to the start. Chips wider than the minimum make this an estimate.
    if (position < 0) return;
    row.current?.scrollTo({ x: Math.max(0, position - 2) * (CHIP_WIDTH + spacing.$8) });
  }, [position]);
  // Must follow the hooks, which have to run in the same order on every render.
  if (!form.ratios.length) return null;
  return (
    <CardSection title="画面比例">
      <ScrollView
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.row}
      >
        {chips(form.ratios, form.ratio, form.chooseRatio, isBusy)}
      </ScrollView>
    </CardSection>
  );
});

interface TitledProps {
  generator: Generator;
  title: string;
}

export const StyleCard = observer(({ generator: { form, isBusy }, title }: TitledProps) =>
  form.styles.length ? (
    <CardSection title={title}>
      <Chips>{chips(form.styles, form.style, form.chooseStyle, isBusy)}</Chips>
    </CardSection>
  ) : null,
);

export const TextCard = observer(
  ({ generator: { form, isBusy }, title, placeholder }: TitledProps & { placeholder: string }) => (
    <CardSection title={title}>
      <TextInput
        multiline
        accessibilityLabel={title}
        value={form.text}
        placeholder={placeholder}
        placeholderTextColor={colors.textHint}
        maxLength={2000}
        editable={!isBusy}
        style={styles.field}
        onChangeText={form.setText}
      />
    </CardSection>
  ),
);

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  accent: { width: 3, height: 14, borderRadius: radius.$2, backgroundColor: colors.tint },
  row: { flexDirection: 'row', gap: spacing.$8 },
  chip: { minWidth: CHIP_WIDTH },
  field: {
    minHeight: 120,
    maxHeight: 200,
    padding: spacing.$10,
    borderRadius: radius.$8,
    fontSize: 14,
    lineHeight: 20,
    textAlignVertical: 'top',
    color: colors.text,
    backgroundColor: colors.fill,
  },
});
