/*
 * Draws the settings form of a writing tool, one control per module. `SettingControl` picks the
 * control by the module's kind, and each one wraps its input in `Field` for the title and
 * description. The controls keep no value of their own: they convert the string they are given and
 * report a new string through `onChange`.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, TextInput, View } from 'react-native';
import { Button, Chip, Slider, Switch, Text } from '@/components';
import { paste } from '@/services/clipboard';
import type { AIToolModule } from '@/tasks';
import { colors, radius, spacing } from '@/theme';

/** The value is a string for every type of control. */
interface ControlProps {
  module: AIToolModule;
  value: string;
  onChange(value: string): void;
}

/**
 * `!!` turns an empty description into false; a bare string directly inside a `View` is an error
 * in React Native.
 */
const Field = (props: { module: AIToolModule; accessory?: ReactNode; children?: ReactNode }) => (
  <View style={styles.field}>
    <View style={styles.heading}>
      <Text text={props.module.title} size="14" weight="500" style={styles.title} />
      {props.accessory}
    </View>
    {props.children}
    {!!props.module.des && <Text text={props.module.des} size="12" style={styles.des} />}
  </View>
);

/**
 * Limits default to 0, as they do in the store. The number is rounded before it becomes a string,
 * so a fractional position such as 2.9999 is kept as '3'.
 */
const AIToolSlider = ({ module, value, onChange }: ControlProps) => (
  <Field module={module} accessory={<Text text={value} size="14" style={styles.value} />}>
    <Slider
      accessibilityLabel={module.title}
      min={module.min ?? 0}
      max={module.max ?? 0}
      step={1}
      value={Number(value)}
      onValueChange={(number) => onChange(String(Math.round(number)))}
    />
  </Field>
);

/**
 * The value is the index of the chosen item as a string, so a reordered list changes what it
 * selects. Labels double as React keys and therefore have to be distinct. Taps reach the chips
 * even while the keyboard is open.
 */
const AIToolSingleSelect = ({ module, value, onChange }: ControlProps) => (
  <Field module={module}>
    <ScrollView
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.pills}
    >
      {module.item_list?.map((item, index) => (
        <Chip
          key={item}
          label={item}
          isSelected={index === Number(value)}
          onPress={() => onChange(String(index))}
        />
      ))}
    </ScrollView>
  </Field>
);

/**
 * One button serves both ways: it clears a filled field and pastes into an empty one.
 */
function AIToolInput({ module, value, onChange }: ControlProps) {
  async function pasteText() {
    const text = await paste(false);
    // An empty clipboard leaves the setting unchanged.
    if (text) onChange(text);
  }
  return (
    <Field module={module}>
      <View style={styles.box}>
        <TextInput
          value={value}
          placeholder={module.place_holder || '请输入'}
          placeholderTextColor={colors.textHint}
          onChangeText={onChange}
          style={styles.input}
        />
        <Button
          type="text"
          text={value ? '清除' : '粘贴'}
          textProps={{ size: '13' }}
          hitSlop={10}
          onPress={value ? () => onChange('') : pasteText}
        />
      </View>
    </Field>
  );
}

/**
 * Exactly 'true' means on; 'false', an empty string or anything else shows as off.
 */
const AIToolSwitch = ({ module, value, onChange }: ControlProps) => (
  <Field
    module={module}
    accessory={
      <Switch
        accessibilityLabel={module.title}
        value={value === 'true'}
        onValueChange={(isOn) => onChange(String(isOn))}
      />
    }
  />
);

/**
 * Both select kinds share one control. A kind added here also needs a default in the store, or its
 * module is left out of the request until the user changes it.
 */
const controls = new Map([
  ['slide_model', AIToolSlider],
  ['single_select_model', AIToolSingleSelect],
  ['tab_select_model', AIToolSingleSelect],
  ['input_model', AIToolInput],
  ['switch_model', AIToolSwitch],
]);

export function SettingControl(props: ControlProps) {
  // An unknown kind draws nothing, so a newer configuration does not break the form.
  const Control = controls.get(props.module.model_id);
  return Control ? <Control {...props} /> : null;
}

/**
 * `title` takes the free width of its row, which pushes the slider's value or the switch to the
 * far edge.
 */
const styles = StyleSheet.create({
  field: { gap: spacing.$6 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  title: { flex: 1, color: colors.text },
  value: { color: colors.tint },
  des: { color: colors.textDim },
  pills: { gap: spacing.$8 },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$8,
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
  },
  input: { flex: 1, minWidth: 0, height: 40, padding: 0, fontSize: 14, color: colors.text },
});
