/*
 * Edits and sends the reply draft of the open conversation. Text and pictures go straight into the
 * controller's draft, and the bar redraws from it, so it holds no state of its own. After a
 * successful send the controller removes the sent part, which empties the input unless the user
 * has typed on.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { DraftImages, handlePickImage } from '../DraftImages';
import { FeedbackController } from '../FeedbackController';

/**
 * onSent runs when sendReply has settled. Since sendReply handles its own failures, this includes
 * attempts that added no message, so the callback should not count on a new one.
 */
export const ReplyBar = observer(({ onSent }: { onSent(): void }) => {
  const { reply, isSendingReply, sendReply } = FeedbackController.shared();
  // With 4 pictures no slot is free, and the add button is greyed and disabled. The album is
  // therefore not opened with a selection limit of 0.
  const isFull = !reply.freeSlots;
  return (
    <View style={[styles.bar, { paddingBottom: useSafeAreaInsets().bottom + spacing.$8 }]}>
      {reply.images.length > 0 && (
        <View style={styles.images}>
          <DraftImages draft={reply} side={48} radius={radius.$6} markSide={16} />
        </View>
      )}
      <View style={styles.row}>
        <Button
          type="info"
          accessibilityLabel="添加图片"
          iconProps={{ icon: 'plus_1', size: 20, color: isFull ? '#CCC' : colors.textSecondary }}
          radius={radius.$8}
          disabled={isFull}
          style={styles.add}
          onPress={() => handlePickImage(reply)}
        />
        <TextInput
          multiline
          value={reply.text}
          maxLength={500}
          placeholder="输入回复内容..."
          placeholderTextColor={colors.palette.neutral500}
          style={styles.input}
          onChangeText={reply.setText}
        />
        <Button
          type="primary"
          text={isSendingReply ? '发送中' : '发送'}
          textProps={{ size: '14', weight: '500' }}
          radius={radius.$8}
          disabled={isSendingReply || reply.isEmpty}
          style={styles.send}
          onPress={() => sendReply().then(onSent)}
        />
      </View>
    </View>
  );
});

/**
 * The input grows with its lines from 36 to 100 and then scrolls inside, which leaves room for the
 * messages. Aligning the row to its end keeps both buttons beside the last line.
 */
const styles = StyleSheet.create({
  bar: {
    gap: spacing.$8,
    paddingTop: spacing.$8,
    paddingHorizontal: spacing.$12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.border,
  },
  images: { flexDirection: 'row', gap: spacing.$6, paddingTop: spacing.$4 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: spacing.$8 },
  add: { width: 36, height: 36 },
  input: {
    flex: 1,
    minHeight: 36,
    maxHeight: 100,
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
    paddingVertical: spacing.$8,
    paddingHorizontal: spacing.$10,
    fontSize: 14,
    lineHeight: 20,
    color: colors.text,
  },
  send: { height: 36, paddingHorizontal: spacing.$14 },
});
