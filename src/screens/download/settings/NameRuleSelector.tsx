import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { PressableButton, Radio, SelectionSheet, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { DownloadSettingsStore, type NameRule } from './DownloadSettingsStore';

export const NameRuleSelector = observer(({ onClose }: { onClose: () => void }) => {
  const { nameRule, nameRuleOptions, setNameRule } = DownloadSettingsStore.shared();
  return (
    <SelectionSheet title="文件命名规则" onClose={onClose}>
      {(Object.keys(nameRuleOptions) as NameRule[]).map((rule) => {
        const { label, example } = nameRuleOptions[rule];
        const isCurrent = rule === nameRule;
        const choose = () => {
          setNameRule(rule);
          onClose();
        };
        return (
          <PressableButton key={rule} style={styles.card} onPress={choose}>
            <View style={styles.row}>
              <Text
                text={label}
                size="14"
                weight="500"
                style={{ color: isCurrent ? colors.tint : colors.text }}
              />
              <Radio checked={isCurrent} accessibilityLabel={label} onChange={choose} />
            </View>
            <View style={[styles.row, styles.example]}>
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
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  example: {
    gap: spacing.$8,
    padding: spacing.$8,
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
  },
  tag: { paddingHorizontal: 4, borderRadius: radius.$4, backgroundColor: colors.tint10 },
  tagText: { color: colors.tint },
  exampleText: { flex: 1, color: colors.textDim },
});
