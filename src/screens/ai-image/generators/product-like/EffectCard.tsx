/*
 * Lets the user choose an effect in two steps, a category tab and then a cell. The catalogue, the
 * current category and the chosen effect all live in the form; this card keeps no state and only
 * calls chooseEffect. Without categories, a message takes the place of tabs and cells.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button, Chip, shrinkToFit, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { effectsOf } from '../effects';
import { CardSection } from '../formCards';
import type { Generator } from '../Generator';

/**
 * A tab passes only the category, the case for which resolveEffect takes the first effect, so
 * changing tabs is meant to change the selection too. A cell also passes its label. The highlight
 * compares both values, because the same label may occur in several categories.
 */
export const EffectCard = observer(({ generator: { form, isBusy } }: { generator: Generator }) => (
  <CardSection title="选择效果">
    {form.categories.length ? (
      <>
        <View style={styles.tabs}>
          {form.categories.map((name) => (
            <Button
              key={name}
              type={name === form.category ? 'primary' : 'info'}
              text={name}
              textProps={{ size: '12', ...shrinkToFit }}
              accessibilityRole="tab"
              accessibilityState={{ selected: name === form.category }}
              disabled={isBusy}
              style={styles.tab}
              onPress={() => form.chooseEffect(name)}
            />
          ))}
        </View>
        <View style={styles.cells}>
          {effectsOf(form.catalogue, form.category).map(({ category, label }) => (
            <Chip
              key={label}
              label={label}
              textProps={{ numberOfLines: 2 }}
              isSelected={form.effect?.category === category && form.effect.label === label}
              disabled={isBusy}
              style={styles.cell}
              onPress={() => form.chooseEffect(category, label)}
            />
          ))}
        </View>
      </>
    ) : (
      <Text text="暂无效果配置，请稍后重试或联系客服" size="13" style={styles.dim} />
    )}
  </CardSection>
));

/**
 * Tabs share one row equally, while cells wrap.
 */
const styles = StyleSheet.create({
  tabs: {
    flexDirection: 'row',
    padding: spacing.$2,
    borderRadius: radius.$10,
    backgroundColor: colors.fill,
  },
  tab: { flex: 1, height: 32, borderRadius: radius.$8 },
  cells: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.$8 },
  // Three cells fit into a row. If there are fewer, they share its width.
  cell: {
    flexBasis: '30%',
    flexGrow: 1,
    minHeight: 46,
    paddingHorizontal: spacing.$4,
    borderRadius: radius.$8,
  },
  dim: { color: colors.textDim },
});
