/*
 * Draws the groups of rows as cards and passes each tap on to `openRow`. The rows are fixed data;
 * only the version text, the unread dot and one optional row depend on stores. The first two are
 * observers of their own, so a change to them redraws just that part and not the whole table.
 */
import { observer } from 'mobx-react-lite';
import { Animated, Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon, Text, usePulse } from '@/components';
import { FeedbackController } from '@/screens/feedback';
import { CommonConfigStore } from '@/services/config';
import { DEVICE_CONSTANTS } from '@/services/device';
import { UserStore } from '@/services/user';
import { colors, radius, spacing } from '@/theme';
import { MineController } from './MineController';
import { openRow, ROW_GROUPS, type TableRow } from './rows';

/**
 * The halo lies on a still dot of the same size and colour, so the mark stays visible while the
 * halo is faint.
 */
function UpgradeNotice() {
  const between = usePulse(900);
  // Opacity and scale come from the same pulse and so move in step. At 1.18 the dot of 8 grows to
  // 9.44, and at 0.9 it shrinks to 7.2.
  const halo = { opacity: between(0.45, 1), transform: [{ scale: between(0.9, 1.18) }] };
  return (
    <View style={styles.line}>
      <View style={styles.dot}>
        <Animated.View style={[styles.dot, halo]} />
      </View>
      <Text text="有新版本" size="13" weight="500" style={styles.notice} />
    </View>
  );
}

/**
 * Also shows the current version while no version information has arrived, since `newVersion` is
 * undefined then as well.
 */
const Version = observer(() =>
  MineController.shared().newVersion ? (
    <UpgradeNotice />
  ) : (
    <Text text={`当前版本 V${DEVICE_CONSTANTS.appVersion}`} size="14" style={styles.dim} />
  ),
);

const UnreadDot = observer(() => {
  // Login is checked first, so a count left over from an earlier session shows no dot. The result
  // is then `false`, which React draws as nothing.
  const hasUnread = UserStore.shared().isLogin && FeedbackController.shared().unreadCount > 0;
  return hasUnread && <View accessibilityLabel="有回复" style={styles.dot} />;
});

/**
 * The dividing line is the top border of a row, so the first one in a card has to go without. Two
 * rows get their extras by `key`, which ties those strings to the row data.
 */
const Row = ({ row, isFirst }: { row: TableRow; isFirst: boolean }) => (
  <TouchableOpacity
    accessibilityRole="button"
    activeOpacity={0.5}
    style={[styles.row, !isFirst && styles.divided]}
    onPress={() => openRow(row)}
  >
    <Image source={row.picture} style={styles.picture} />
    <View style={styles.texts}>
      <View style={styles.line}>
        <Text text={row.title} size="15" weight="500" />
        {row.key === 'feedback' && <UnreadDot />}
      </View>
      {row.subtitle && <Text text={row.subtitle} size="12" style={styles.dim} />}
    </View>
    {row.key === 'upgrade' && <Version />}
    <Icon icon="arrow_black" size={24} color="#D4D5DA" style={styles.arrow} />
  </TouchableOpacity>
);

/**
 * Filtering comes before mapping, so `index` counts visible rows and the first of them has no
 * divider. The card's key is taken from the unfiltered group and stays the same when the optional
 * row comes or goes.
 */
export const Table = observer(() => {
  const { isShowPcAuthCodeLogin } = CommonConfigStore.shared();
  return ROW_GROUPS.map((rows) => (
    <View key={rows[0]?.key} style={styles.card}>
      {rows
        .filter(({ key }) => key !== 'pcAuthCode' || isShowPcAuthCodeLogin)
        .map((row, index) => (
          <Row key={row.key} row={row} isFirst={index === 0} />
        ))}
    </View>
  ));
});

/**
 * `dot` serves the unread mark, the still dot and the halo, so a new size changes all three. Its
 * radius must remain half its side to keep it round.
 */
const styles = StyleSheet.create({
  card: {
    marginTop: spacing.$16,
    marginHorizontal: spacing.page,
    paddingHorizontal: spacing.$14,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: spacing.$14 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.border },
  picture: { width: 24, height: 24, marginRight: spacing.$10, borderRadius: radius.$6 },
  texts: { flex: 1, gap: spacing.$2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  arrow: { marginRight: -spacing.$6 },
  dim: { color: colors.textDim },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.alert },
  notice: { color: colors.alert },
});
