/*
 * One feedback record becomes a card with its text, time, status picture and actions. The status
 * decides whether it can be deleted and which picture it gets; deletion goes through the shared
 * FeedbackController, and details open by navigation with the record's id.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Button, confirmRemoval, Divider, Text } from '@/components';
import { navigate } from '@/services/navigation';
import { colors, radius, spacing } from '@/theme';
import { IMG_FEEDBACK_PENDING, IMG_FEEDBACK_RESOLVED } from '@/theme/pictures';
import { type FeedbackRecord, FeedbackStatus } from '../api';
import { FeedbackController } from '../FeedbackController';

export function RecordsContentItem({ item }: { item: FeedbackRecord }) {
  const { feedback_id, status } = item;
  // Open and finished are tested separately because a status may be neither. Such a record gets
  // the pending picture, faded, and no delete button; a resolved one gets the resolved picture,
  // also faded.
  const isOpen = status === FeedbackStatus.waiting || status === FeedbackStatus.inProgress;
  const isFinished = status === FeedbackStatus.resolved || status === FeedbackStatus.closed;
  // Runs as the callback of confirmRemoval, so pressing the delete button does not delete by
  // itself.
  const remove = () => void FeedbackController.shared().deleteFeedbackItem(feedback_id);

  return (
    <View style={styles.card}>
      <Text text={item.content} size="14" weight="500" numberOfLines={2} style={styles.content} />
      <Text text={`反馈时间：${item.created_at ?? ''}`} size="13" style={styles.time} />
      <Divider margin={12} height={StyleSheet.hairlineWidth} />
      <View style={styles.buttons}>
        {isFinished && (
          <Button
            type="text"
            text="删除"
            textProps={{ size: '13', style: styles.removeText }}
            radius={radius.$14}
            style={styles.remove}
            onPress={() => confirmRemoval('删除后将不再显示该反馈记录', '删除', remove, '确认删除')}
          />
        )}
        <Button
          type="secondary"
          text="查看详情"
          textProps={{ size: '13' }}
          radius={radius.$14}
          style={styles.open}
          onPress={() => navigate('FeedbackDetail', { feedback_id })}
        />
      </View>
      <Image
        source={isFinished ? IMG_FEEDBACK_RESOLVED : IMG_FEEDBACK_PENDING}
        style={[styles.status, !isOpen && styles.faded]}
      />
      {item.has_unread === 1 && <View accessibilityLabel="有新回复" style={styles.dot} />}
    </View>
  );
}

/**
 * The status picture covers 12 + 52 = 64 from the right edge, and the content's margin of 66 on
 * top of the padding keeps text clear of it. The dot reaches 6 + 8 = 14 from the top and right, so
 * it overlaps the picture's corner and must be rendered after it to stay visible.
 */
const styles = StyleSheet.create({
  card: {
    padding: spacing.$12,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.$12,
  },
  content: { marginRight: 66, lineHeight: 20 },
  time: { marginTop: spacing.$8, color: colors.textDim },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: spacing.$10 },
  remove: { width: 60, height: 28, borderWidth: 1, borderColor: colors.alert },
  removeText: { color: colors.alert },
  open: { width: 80, height: 28 },
  status: { position: 'absolute', top: 10, right: 12, width: 52, height: 52 },
  faded: { opacity: 0.5 },
  dot: {
    position: 'absolute',
    top: 6,
    right: 6,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: colors.alert,
  },
});
