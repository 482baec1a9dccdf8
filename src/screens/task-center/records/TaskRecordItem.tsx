/*
 * Draws one submitted task as a card with its award, review tag, times and order number. The
 * review status decides the tag, what a press does and whether the help button appears. Optional
 * facts get a row only if the record has them.
 */
import dayjs from 'dayjs';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { Button, Text } from '@/components';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { toKeFu } from '@/services/webPages';
import { colors, radius, spacing } from '@/theme';
import { look, taskColors } from '../components/look';
import { ReviewStatus, type TaskRecordEntry } from '../model/types';
import { Amount } from './Amount';
import { FactRow } from './FactRow';

/**
 * Takes Unix seconds, not milliseconds. A missing submission time falls back to 0 and shows the
 * epoch, while the review time is checked by the caller and its row left out.
 */
const formatTime = (seconds = 0) => dayjs.unix(seconds).format('YYYY.MM.DD HH:mm');

/**
 * Returns undefined for any status other than these three, and the card then has no tag.
 */
function reviewTagOf({ status, total_award = 0 }: TaskRecordEntry) {
  if (status === ReviewStatus.InReview) {
    return { text: '审核中', color: colors.tint, backgroundColor: colors.tintFill };
  }
  if (status === ReviewStatus.Passed) {
    return { text: '审核通过', color: taskColors.green, backgroundColor: taskColors.paleGreen };
  }
  if (status === ReviewStatus.Rejected) {
    // The sign of the award tells two kinds of rejection apart: -50 gives 作弊惩罚, while 0 or a
    // missing award gives 审核失败.
    const text = total_award < 0 ? '作弊惩罚' : '审核失败';
    return { text, color: taskColors.red, backgroundColor: taskColors.paleRed };
  }
}

/**
 * A record in review only gets a toast. Others pass their order number as extra_id, not order_id,
 * because order_id would make the detail controller request a credits record.
 */
function open({ status, orderid }: TaskRecordEntry): void {
  if (status === ReviewStatus.InReview) showToast('正在审核中');
  else navigate('TaskRecordDetail', { extra_id: String(orderid) });
}

export function TaskRecordItem({ item }: { item: TaskRecordEntry }) {
  // The fallback to an empty object keeps the destructuring from throwing when there is no tag.
  // Once the text is taken out, the rest holds just the two colours and can serve as a style.
  const { text: tag, ...tagColors } = reviewTagOf(item) ?? {};
  // The reason row depends on the reason alone, and the help button on the status alone, so either
  // can appear without the other. FactRow highlights the reason because its label contains 原因.
  return (
    <Pressable style={[look.card, styles.card]} onPress={() => open(item)}>
      <View style={[look.row, look.hairline, styles.top]}>
        <Image source={{ uri: item.task_icon }} style={styles.icon} />
        <View style={styles.texts}>
          <Text text={item.adv_name} weight="600" numberOfLines={1} style={look.text} />
          {tag && <Text text={tag} size="11" weight="500" style={[styles.tag, tagColors]} />}
        </View>
        <Amount
          value={item.total_award}
          unit=" 积分"
          lossColor={colors.tint}
          zeroColor={colors.textDim}
        />
      </View>
      <FactRow label="提交时间" value={formatTime(item.record_time)} />
      {!!item.review_time && <FactRow label="审核时间" value={formatTime(item.review_time)} />}
      <FactRow label="订单号" value={item.orderid} />
      {!!item.review_reason && <FactRow label="驳回原因" value={item.review_reason} />}
      {item.status === ReviewStatus.Rejected && (
        <Button
          type="secondary"
          text="任务不会做？联系客服 ›"
          textProps={{ size: '13' }}
          radius={radius.$8}
          style={styles.help}
          onPress={toKeFu}
        />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.$8 },
  top: { gap: spacing.$10, paddingBottom: spacing.$12, marginBottom: spacing.$4 },
  icon: { width: 36, height: 36, borderRadius: radius.$8 },
  texts: { flex: 1, gap: spacing.$2 },
  tag: {
    alignSelf: 'flex-start',
    paddingHorizontal: spacing.$6,
    paddingVertical: spacing.$2,
    borderRadius: radius.$4,
  },
  help: { height: 34, marginTop: spacing.$4 },
});
