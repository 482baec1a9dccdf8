/*
 * Draws the parts of a conversation: the original question with its status and category, and the
 * replies as bubbles on two sides. Both use the same picture grid in different sizes. The
 * components take plain data and hold no state, and fields missing from the server's answer fall
 * back to a default or are left out.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import { FEEDBACK_TYPE_OPTIONS, type FeedbackDetailInfo, type FeedbackReply } from '../api';

/** Indexed by status. */
const FEEDBACK_STATUS_LABELS = [
  { text: '待处理', color: '#FF9500' },
  { text: '处理中', color: '#007AFF' },
  { text: '已解决', color: '#34C759' },
  { text: '已关闭', color: '#8E8E93' },
] as const;

/**
 * Returns null for a missing or empty list, so the parent's gap does not leave a blank space below
 * the text.
 */
function Pictures({ urls, side, gap }: { urls?: string[]; side: number; gap: number }) {
  if (!urls?.length) return null;
  const tile = { width: side, height: side, borderRadius: radius.$8 };
  return (
    <View style={[$styles.row, $styles.flexWrap, { gap }]}>
      {urls.map((uri) => (
        <Image key={uri} source={{ uri }} resizeMode="cover" style={tile} />
      ))}
    </View>
  );
}

export function QuestionCard({ detail }: { detail: FeedbackDetailInfo }) {
  // Status 2 gives '已解决'. A missing status counts as 0, and a number beyond the table also falls
  // back to the first label, so status is defined in either case.
  const status = FEEDBACK_STATUS_LABELS[detail.status ?? 0] ?? FEEDBACK_STATUS_LABELS[0];
  // A category that is not among the options is shown by its raw value.
  const category = FEEDBACK_TYPE_OPTIONS.find(({ value }) => value === detail.category);
  return (
    <View style={styles.question}>
      <View style={styles.facts}>
        <View style={[styles.status, { backgroundColor: status.color }]}>
          <Text text={status.text} size="11" weight="500" style={styles.statusText} />
        </View>
        <Text text={category?.label ?? detail.category} size="12" style={styles.category} />
        <Text text={detail.created_at} size="11" style={styles.dim} />
      </View>
      <Text text={detail.content} size="14" style={styles.content} />
      <Pictures urls={detail.images} side={72} gap={8} />
    </View>
  );
}

export function ReplyBubble({ reply }: { reply: FeedbackReply }) {
  // Anything other than 0 counts as the user's own, including a reply without a sender type.
  const isOwn = reply.sender_type !== 0;
  const caption = `${isOwn ? '我' : '客服'}  ${reply.created_at ?? ''}`;
  // A reply may consist of pictures alone. The double negation turns its empty content into false,
  // because React Native does not accept a bare string inside a View.
  return (
    <View style={[styles.reply, isOwn && styles.ownSide]}>
      <View style={[styles.bubble, isOwn ? styles.own : styles.support]}>
        {!!reply.content && (
          <Text text={reply.content} size="14" style={[styles.content, isOwn && styles.ownText]} />
        )}
        <Pictures urls={reply.images} side={60} gap={6} />
      </View>
      <Text text={caption} size="11" style={styles.dim} />
    </View>
  );
}

/**
 * The bubble's smaller top corner points to the sender's side: left for support, right for the
 * user. The width limit of 80% keeps the two sides apart in long messages.
 */
const styles = StyleSheet.create({
  question: {
    gap: spacing.$10,
    padding: spacing.$14,
    borderRadius: radius.$12,
    backgroundColor: colors.fillLight,
  },
  facts: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  status: { paddingHorizontal: spacing.$6, paddingVertical: spacing.$2, borderRadius: radius.$4 },
  statusText: { color: colors.white },
  category: { flex: 1, color: colors.textDim },
  dim: { color: colors.textDim },
  content: { lineHeight: 22, color: colors.text },
  reply: { alignItems: 'flex-start', gap: spacing.$4 },
  ownSide: { alignItems: 'flex-end' },
  bubble: {
    maxWidth: '80%',
    gap: spacing.$6,
    paddingVertical: spacing.$10,
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$12,
  },
  support: { borderTopLeftRadius: radius.$2, backgroundColor: '#F2F3F5' },
  own: { borderTopRightRadius: radius.$2, backgroundColor: '#D6EAFF' },
  ownText: { color: '#1A1A1A' },
});
