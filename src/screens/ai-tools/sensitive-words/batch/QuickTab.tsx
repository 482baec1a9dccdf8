/*
 * Offers the batch replacement settings as two groups of chips: which kinds of found words to
 * replace, and in what form. A press writes the scope or the form to the store through choose, and
 * the observer then marks the chip that equals store.choices. Nothing is replaced from here.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { Chip, Chips, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { Dot } from '../parts';
import { type BatchStore, REPLACEMENT_FORMS } from './BatchStore';
import { markColors } from './MarkedEditor';

/**
 * Shared by the AI chip and its badge, so that both keep the same colour.
 */
const AI_COLOR = '#7B4DFF';

/**
 * The const assertion keeps each scope as a literal type instead of a plain string, so choose can
 * check it. An undefined colour leaves the chip without a dot, as for the scope that covers both
 * kinds.
 */
const scopes = [
  { scope: 'all', label: '所有违禁词', color: undefined },
  { scope: 'forbidden', label: '禁用词', color: markColors.forbidden },
  { scope: 'sensitive', label: '敏感词', color: markColors.sensitive },
] as const;

export const QuickTab = observer(({ store }: { store: BatchStore }) => (
  <>
    <Text text="替换内容 (仅替换系统违规词) " size="14" weight="500" />
    <Chips>
      {scopes.map(({ scope, label, color }) => (
        <Chip
          key={scope}
          label={label}
          color={color}
          before={color && <Dot color={color} />}
          isSelected={store.choices.scope === scope}
          onPress={() => store.choose({ scope })}
        />
      ))}
    </Chips>
    <Text text="替换形式" size="14" weight="500" />
    <Chips>
      {REPLACEMENT_FORMS.map(({ key, label }) => (
        <Chip
          key={key}
          label={label}
          color={key === 'ai' ? AI_COLOR : undefined}
          after={key === 'ai' && <Text text="推荐" size="10" style={styles.badge} />}
          isSelected={store.choices.form === key}
          onPress={() => store.choose({ form: key })}
        />
      ))}
    </Chips>
  </>
));

const styles = StyleSheet.create({
  badge: {
    paddingHorizontal: spacing.$4,
    borderRadius: radius.$4,
    color: colors.white,
    backgroundColor: AI_COLOR,
  },
});
