/*
 * Draws the two setting cards of the translate screen, one for the languages and one for the mode.
 * Both read their values from the controller and write back through its methods, so no setting is
 * kept here. A language row holds just the open state of its own picker sheet. Changing the source
 * language also makes the controller choose a new target, and the second row follows with a new
 * list.
 */
import { observer } from 'mobx-react-lite';
import { type ComponentProps, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { SegmentedControl, Switch, Text } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import { TitledCard } from '../common/cards';
import type { ImageTranslateController } from './ImageTranslateController';
import { LangPickerModal } from './LangPickerModal';
import { languageName, SOURCE_LANGUAGES, targetsOf } from './languages';

interface Props {
  controller: ImageTranslateController;
}

export const LanguageCard = observer(({ controller }: Props) => {
  // These methods can be taken off the controller because it binds them. Reading the values here,
  // inside the observer, is what makes the card follow their changes.
  const { source, target, handleSourceLangChange, setTarget, wait } = controller;
  return (
    <TitledCard title="语言设置">
      <LanguageRow
        label="源语言"
        title="选择源语言"
        codes={SOURCE_LANGUAGES}
        selected={source}
        disabled={wait.isBusy}
        onSelect={handleSourceLangChange}
      />
      <LanguageRow
        label="目标语言"
        title="选择目标语言"
        codes={targetsOf(source)}
        selected={target}
        disabled={wait.isBusy}
        onSelect={setTarget}
      />
    </TitledCard>
  );
});

/**
 * Takes its picker props from the sheet itself, so the two stay in step. The two left out are
 * managed by the row.
 */
interface LanguageRowProps
  extends Omit<ComponentProps<typeof LangPickerModal>, 'visible' | 'onClose'> {
  label: string;
  disabled: boolean;
}

function LanguageRow({ label, disabled, onSelect, ...picker }: LanguageRowProps) {
  const [isOpen, setOpen] = useState(false);
  // The sheet does not close itself on a choice, so the row passes the code on and then closes it.
  const select = (code: string) => {
    onSelect(code);
    setOpen(false);
  };
  return (
    <>
      <Pressable
        accessibilityRole="button"
        disabled={disabled}
        style={[styles.row, disabled && styles.disabled]}
        onPress={() => setOpen(true)}
      >
        <Text text={label} size="14" style={[$styles.flex1, styles.quiet]} />
        <Text text={languageName(picker.selected)} size="14" weight="500" />
        <Text text="›" size="18" style={styles.hint} />
      </Pressable>
      <LangPickerModal
        {...picker}
        visible={isOpen}
        onSelect={select}
        onClose={() => setOpen(false)}
      />
    </>
  );
}

/**
 * The values must match the controller's mode names, and the order sets the segments: index 0 is
 * general, 1 is e-commerce.
 */
const modes = [
  {
    value: 'general',
    label: '通用模式',
    description: '适用于截图、文档、海报等各类图片，自动识别并翻译图中文字，保持原有版式。',
  },
  {
    value: 'ecommerce',
    label: '电商模式',
    description: '专为电商场景优化，适用于商品主图、详情图、营销海报等，更符合目标市场表达习惯。',
  },
] as const;

export const ModeCard = observer(({ controller }: Props) => {
  // The switch is shown in e-commerce mode alone. Its value survives a change to general and back,
  // but the controller leaves it out of a general request.
  const { mode, ignoresSubject } = controller;
  // Both controller modes are in the list, so a match is found and the lookup of the description
  // below cannot miss. A mode added to the controller needs an entry here too, or the index
  // becomes -1 and reading the description throws.
  const index = modes.findIndex(({ value }) => value === mode);
  return (
    <TitledCard title="翻译模式">
      <SegmentedControl
        values={modes}
        selectedIndex={index}
        renderItem={({ item }) => (
          <Text text={item.label} size="14" weight={item.value === mode ? '600' : '400'} />
        )}
        style={styles.modes}
        onChange={(chosen) => controller.setMode(modes[chosen]!.value)}
      />
      <Text text={modes[index]!.description} size="12" style={styles.hint} />
      {mode === 'ecommerce' && (
        <View style={[styles.row, ignoresSubject && styles.highlighted]}>
          <View style={styles.switchTexts}>
            <Text text="忽略主体文字" size="14" weight="500" />
            <Text text="智能识别并忽略主体上的文字" size="12" style={styles.hint} />
          </View>
          <Switch
            accessibilityLabel="忽略主体文字"
            value={ignoresSubject}
            onValueChange={controller.setIgnoresSubject}
          />
        </View>
      )}
    </TitledCard>
  );
});

/**
 * The row style serves the language rows and the switch row; the highlight comes later in the
 * style array, so its background wins.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$8,
    paddingVertical: spacing.$10,
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
  },
  highlighted: { backgroundColor: colors.tintFill },
  disabled: { opacity: 0.5 },
  modes: { height: 40 },
  switchTexts: { flex: 1, gap: spacing.$4 },
  quiet: { color: colors.textSecondary },
  hint: { color: colors.textHint },
});
