/*
 * Shows a bottom sheet with sliders and choices that the chat server describes in a panel config.
 * The user's changes are kept apart from the config and laid over its values on each render, and
 * the merged values leave the panel only through `onConfirm`. Pulling the top area down or
 * pressing the backdrop calls `onClose`, which leaves the changes in place as long as the panel
 * stays mounted with the same config.
 */
import { useEffect, useMemo, useState } from 'react';
import {
  Animated,
  PanResponder,
  ScrollView,
  StyleSheet,
  useAnimatedValue,
  useWindowDimensions,
  View,
} from 'react-native';
import { Chip, Chips, Modal, Slider, Text, useSafeSheetBottom } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import { ButtonRow, RowButton } from '../components/parts';
import type { AdjustField, AdjustPanelConfig, AdjustValues } from './types';

interface Props {
  panel: AdjustPanelConfig;
  isOpen: boolean;
  /** Called when the panel is pulled down. Its values are kept. */
  onClose(): void;
  onConfirm(values: AdjustValues): void;
  onCancel(): void;
}

/**
 * A pull must be longer than this to close the sheet: at 81 it closes, at 80 it springs back.
 */
const CLOSING_PULL = 80;

function usePullDown(onClose: () => void) {
  const translateY = useAnimatedValue(0);
  // One responder is kept across renders, so a render in the middle of a pull does not replace it.
  // It also keeps the `onClose` of the first render, so the caller must pass a function that stays
  // valid.
  const { panHandlers } = useMemo(() => {
    const settle = () =>
      Animated.spring(translateY, { toValue: 0, bounciness: 0, useNativeDriver: true }).start();
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      // The sheet follows the finger only downwards: a `dy` of -30 gives 0.
      onPanResponderMove: (_, { dy }) => translateY.setValue(Math.max(0, dy)),
      // After a closing pull the offset is left as it is, and `onModalHide` resets it once the
      // sheet is out of sight. Resetting it here would make the sheet jump up while it closes.
      onPanResponderRelease: (_, { dy }) => (dy > CLOSING_PULL ? onClose() : settle()),
      onPanResponderTerminate: settle,
    });
  }, [translateY]);
  return { translateY, panHandlers };
}

export function AdjustPanel({ panel, isOpen, onClose, onConfirm, onCancel }: Props) {
  const { fields = [] } = panel;
  const [changes, setChanges] = useState<AdjustValues>({});
  // Runs for each new `panel` object, even one with the same fields, so changes made for an
  // earlier panel do not leak into the next.
  useEffect(() => setChanges({}), [panel]);
  // `??` keeps a change to 0 or to an empty text: a field that starts at 10 and is moved to 0
  // yields 0.
  const values = Object.fromEntries(fields.map(({ id, value }) => [id, changes[id] ?? value]));
  const { translateY, panHandlers } = usePullDown(onClose);
  const size = { height: useWindowDimensions().height / 2, paddingBottom: useSafeSheetBottom() };

  return (
    <Modal
      model="sheet"
      isVisible={isOpen}
      blursBackdrop={false}
      onBackdropPress={onClose}
      onModalHide={() => translateY.setValue(0)}
    >
      <Animated.View style={[styles.sheet, size, { transform: [{ translateY }] }]}>
        <View {...panHandlers} style={styles.top}>
          <View style={styles.handle} />
          <Text text={panel.title} weight="600" selectable={false} />
        </View>
        <ScrollView contentContainerStyle={styles.fields}>
          {fields.map((field) => (
            <Field
              key={field.id}
              field={{ ...field, value: values[field.id] }}
              onChange={(value) => setChanges((old) => ({ ...old, [field.id]: value }))}
            />
          ))}
        </ScrollView>
        <ButtonRow style={styles.buttons}>
          <RowButton text={panel.cancel_button || '取消'} onPress={onCancel} />
          <RowButton
            type="primary"
            text={panel.confirm_button || '确认'}
            onPress={() => onConfirm(values)}
          />
        </ButtonRow>
      </Animated.View>
    </Modal>
  );
}

function Field({
  field,
  onChange,
}: {
  field: AdjustField;
  onChange(value?: number | string): void;
}) {
  const { type, label, value, min = 0, max, unit = '', hint, options = [] } = field;
  if (type === 'select') {
    return (
      <View style={styles.select}>
        <Text text={label} size="14" weight="500" />
        <Chips>
          {options.map((option) => (
            <Chip
              key={option.value}
              label={option.label}
              isSelected={option.value === value}
              onPress={() => onChange(option.value)}
            />
          ))}
        </Chips>
      </View>
    );
  }
  // A field of another type is not drawn, but its value is still part of what `onConfirm`
  // receives.
  if (type !== 'slider') return null;
  // Without a value the slider and its label start at `min`. A `max` that is missing or not above
  // `min` is replaced by 100, and a step of 0 by 1.
  return (
    <View>
      <View style={$styles.row}>
        <Text text={label} size="14" weight="500" style={$styles.flex1} />
        <Text text={`${value ?? min}${unit}`} size="14" style={styles.value} />
      </View>
      <Slider
        accessibilityLabel={label}
        min={min}
        max={max !== undefined && max > min ? max : 100}
        step={field.step || 1}
        value={Number(value ?? min)}
        onValueChange={onChange}
      />
      {!!hint && <Text text={hint} size="12" style={styles.hint} />}
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
    boxShadow: `0px -2px 16px ${colors.palette.overlay10}`,
  },
  top: { alignItems: 'center', gap: spacing.$10, paddingVertical: spacing.$10 },
  handle: { width: 40, height: 4, borderRadius: 2, backgroundColor: colors.separator },
  fields: { gap: spacing.$12, paddingHorizontal: spacing.$16, paddingVertical: spacing.$6 },
  select: { gap: spacing.$8 },
  value: { color: colors.tint },
  hint: { color: colors.textDim },
  buttons: { paddingHorizontal: spacing.$16, paddingTop: spacing.$8 },
});
