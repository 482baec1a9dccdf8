/*
 * Draws the card with the remaining and consumed characters, the time of the next update if there
 * is one, and a button that opens the consumption records. It keeps no state of its own: the
 * numbers and the time come from `info`, which the quota screen passes in.
 */
import { StyleSheet, View } from 'react-native';
import { Button, Icon, Text } from '@/components';
import { Gradient } from '@/platform/views';
import { navigate } from '@/services/navigation';
import { colors, gradients, radius, spacing } from '@/theme';
import type { DubbingQuotaInfo } from '../api';

/**
 * `count` tells two cases apart. Without `info` it returns "--"; with `info` but without the
 * field, the default parameter gives "0". Otherwise the number is grouped for the locale, so 12345
 * becomes "12,345" in English.
 */
export function QuotaCard({ info }: { info: DubbingQuotaInfo | undefined }) {
  // Until the response arrives, 0 would mean that the quota is used up.
  const count = (characters = 0) => (info ? characters.toLocaleString() : '--');
  // The update time is shown as received, and its row is left out if the value is absent or empty.
  // The `!!` matters there, because React Native fails on a bare string outside of a Text.
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Gradient colors={gradients.primary} style={styles.badge}>
          <Icon icon="dubbing_1" size={18} color={colors.white} />
        </Gradient>
        <Text text="周期字符剩余" size="16" weight="600" style={styles.label} />
        <Text
          text={count(info?.remaining_chars)}
          weight="700"
          style={[styles.count, styles.blue]}
        />
      </View>
      <View style={styles.row}>
        <View style={[styles.badge, styles.pale]}>
          <Icon icon="dubbing_1" size={18} color={colors.tint} />
        </View>
        <Text text="已消耗字符" size="16" weight="600" style={styles.label} />
        <Text text={count(info?.consumed_chars)} weight="700" style={styles.count} />
      </View>
      <View style={styles.divider} />
      {!!info?.next_update_time && (
        <View style={styles.renewal}>
          <Text text="下次更新时间： " size="13" style={styles.dim} />
          <Text text={info.next_update_time} size="13" weight="700" style={styles.blue} />
        </View>
      )}
      <Button
        type="secondary"
        text="查看字符消耗记录"
        textProps={{ size: '16', weight: '500' }}
        style={styles.button}
        onPress={() => navigate('DubbingCharRecords')}
      />
    </View>
  );
}

/**
 * A badge is a circle because its radius of 17 is half of its 34 points. The label takes the spare
 * width of its row, which pushes the count to the right edge.
 */
const styles = StyleSheet.create({
  card: {
    gap: spacing.$14,
    padding: spacing.$16,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
    boxShadow: `0 4px 16px ${colors.tint10}`,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$10 },
  badge: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 17,
  },
  pale: { backgroundColor: colors.tint10 },
  label: { flex: 1 },
  count: { fontSize: 28, lineHeight: 36 },
  blue: { color: colors.tint },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: colors.border },
  renewal: { flexDirection: 'row', justifyContent: 'center' },
  dim: { color: colors.textDim },
  button: { height: 43, borderRadius: radius.$12 },
});
