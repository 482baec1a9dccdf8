/*
 * Shows a sheet with one card for each naming rule, consisting of a radio line and an example
 * name. The cards come from the options in the settings store, so their order is that of its keys.
 * Choosing a rule writes it to the store, which saves it, and closes the sheet through `onClose`.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { PressableButton, SelectionSheet, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { RadioLine } from './choices';
import { DownloadSettingsStore, type NameRule } from './DownloadSettingsStore';

export const NameRuleSelector = observer(({ onClose }: { onClose: () => void }) => {
  // `setNameRule` works without its object because the store binds its methods. Reading `nameRule`
  // during rendering is what makes the observer render again when the rule changes.
  const { nameRule, nameRuleOptions, setNameRule } = DownloadSettingsStore.shared();
  return (
    <SelectionSheet title="文件命名规则" onClose={onClose}>
      {(Object.keys(nameRuleOptions) as NameRule[]).map((rule) => {
        const { label, example } = nameRuleOptions[rule];

        // Shared by the card and its radio line, so a tap on either does the same. Choosing the
        // current rule changes nothing but still closes the sheet.
        const choose = () => {
          setNameRule(rule);
          onClose();
        };
        return (
          <PressableButton key={rule} style={styles.card} onPress={choose}>
            <RadioLine label={label} isCurrent={rule === nameRule} onChoose={choose} />
            <View style={styles.example}>
              <View style={styles.tag}>
                <Text text="命名示例" size="10" style={styles.tagText} />
              </View>
              <Text text={example} size="12" numberOfLines={1} style={styles.exampleText} />
            </View>
          </PressableButton>
        );
      })}
    </SelectionSheet>
  );
});

const styles = StyleSheet.create({
  card: {
    gap: spacing.$8,
    padding: spacing.$12,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.$12,
  },
  example: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$8,
    padding: spacing.$8,
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
  },
  tag: { paddingHorizontal: 4, borderRadius: radius.$4, backgroundColor: colors.tint10 },
  tagText: { color: colors.tint },
  exampleText: { flex: 1, color: colors.textDim },
});
