/*
 * Draws one month of credit records as two separate pieces, a header with the sums and a card with
 * the rows. They are siblings rather than nested, so that the scroll view can keep the header in
 * place while the rows move. Pressing a row opens the detail of that record.
 */
import dayjs from 'dayjs';
import { memo } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { navigate } from '@/services/navigation';
import { colors, radius, spacing } from '@/theme';
import { look, taskColors } from '../components/look';
import type { CreditsRecordEntry } from '../model/types';
import { Amount } from './Amount';
import type { Month } from './CreditsListStore';

/**
 * Count and sum cover the loaded records only, so both can change when another page arrives. This
 * is no observer: it draws again because groupByMonth builds new Month objects.
 */
export const MonthCardHeader = ({ item }: { item: Month }) => (
  <View style={[look.hairline, styles.header]}>
    <Text text={item.date} size="18" weight="600" style={look.text} />
    <View style={[look.row, styles.sums]}>
      <Text text={`次数：${item.records.length}`} size="12" style={look.hint} />
      <Text text={`积分：${item.total}`} size="12" style={look.hint} />
    </View>
  </View>
);

/**
 * With memo, a row draws again only if it gets another record object or its border changes. When a
 * page extends the month, the formerly last row gains its border and the other old rows are
 * skipped. A record changed in place would not show. The id goes out as order_id, which makes the
 * detail controller ask for a credits record.
 */
const MonthCardItem = memo(
  ({ item, hideBorder }: { item: CreditsRecordEntry; hideBorder: boolean }) => (
    <Pressable
      accessibilityRole="button"
      style={[look.row, styles.item, !hideBorder && look.hairline]}
      onPress={() => navigate('TaskRecordDetail', { order_id: item.id, title: '积分详情' })}
    >
      <Image source={{ uri: item.icon_url }} style={styles.icon} />
      <View style={styles.texts}>
        <Text text={item.title} weight="500" numberOfLines={1} style={look.text} />
        <Text
          text={dayjs.unix(item.create_time ?? 0).format('MM-DD HH:mm')}
          size="12"
          style={look.hint}
        />
        {!!item.remark && <Text text={item.remark} size="11" style={[look.red, styles.remark]} />}
      </View>
      <Amount value={item.amount} lossColor={colors.link} zeroColor={colors.textHint} />
    </Pressable>
  ),
);

export const MonthCard = ({ list }: { list: CreditsRecordEntry[] }) => (
  <View style={styles.card}>
    {list.map((item, index) => (
      <MonthCardItem key={item.id} item={item} hideBorder={index === list.length - 1} />
    ))}
  </View>
);

/**
 * The header rounds the top corners and the card the bottom ones, so together they look like one
 * box; a margin between them would split it.
 */
const styles = StyleSheet.create({
  header: {
    padding: spacing.$16,
    paddingBottom: spacing.$12,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
  sums: { gap: spacing.$16, marginTop: spacing.$2 },
  card: {
    marginBottom: spacing.$16,
    paddingHorizontal: spacing.$16,
    borderBottomLeftRadius: radius.$16,
    borderBottomRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
  item: { gap: spacing.$12, paddingVertical: spacing.$14 },
  icon: { width: 36, height: 36 },
  texts: { flex: 1, gap: spacing.$4 },
  remark: {
    alignSelf: 'flex-start',
    paddingHorizontal: spacing.$6,
    paddingVertical: spacing.$2,
    borderRadius: radius.$4,
    backgroundColor: taskColors.paleRed,
  },
});
