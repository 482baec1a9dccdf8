/*
 * Shows one feedback as a conversation, with a bar for replies unless it is closed. The route id
 * starts the load, and the controller's state then selects a spinner, a retry view or the
 * conversation. A sent reply arrives as a new detail object, which redraws the messages and
 * scrolls to the end.
 */
import { observer } from 'mobx-react-lite';
import { useLayoutEffect, useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  BackButton,
  Header,
  ListEmpty,
  LoadFailed,
  Screen,
  Spinner,
  Text,
  useBackKey,
} from '@/components';
import type { ScreenProps } from '@/services/routes';
import { colors, spacing } from '@/theme';
import { type FeedbackDetailInfo, FeedbackStatus } from '../api';
import { FeedbackController } from '../FeedbackController';
import { QuestionCard, ReplyBubble } from './messages';
import { ReplyBar } from './ReplyBar';

/**
 * Needs no observer, because the parent observes detail and passes a new object after each change.
 */
function Conversation({ detail }: { detail: FeedbackDetailInfo }) {
  const scroll = useRef<ScrollView>(null);
  const { bottom } = useSafeAreaInsets();
  const { replies = [] } = detail;
  // A closed feedback has no reply bar to cover the bottom inset, so the list adds it itself: an
  // inset of 34 gives a padding of 50.
  const isClosed = detail.status === FeedbackStatus.closed;
  return (
    <>
      <ScrollView
        ref={scroll}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.messages, isClosed && { paddingBottom: bottom + 16 }]}
        onContentSizeChange={() => scroll.current?.scrollToEnd({ animated: false })}
      >
        <QuestionCard detail={detail} />
        {replies.length > 0 && <Text text={`回复（${replies.length}）`} size="13" weight="500" />}
        {replies.map((reply) => (
          <ReplyBubble key={reply.id} reply={reply} />
        ))}
      </ScrollView>
      {!isClosed && <ReplyBar onSent={() => scroll.current?.scrollToEnd({ animated: true })} />}
    </>
  );
}

export const FeedbackDetailScreen = observer(({ route }: ScreenProps<'FeedbackDetail'>) => {
  const { detail, hasDetailFailed, resetDetail, fetchDetail, beforeBackFromDetail } =
    FeedbackController.shared();
  const id = route.params?.feedback_id;
  // A layout effect runs before painting, so the conversation opened previously does not flash up.
  // The reset also outdates its pending load.
  useLayoutEffect(() => {
    resetDetail();
    if (id !== undefined) void fetchDetail(id);
  }, [id]);
  useBackKey(beforeBackFromDetail);

  // The detail is tested before the failure flag, so a conversation that has loaded stays visible
  // whatever the flag says.
  function content() {
    if (id === undefined) return <ListEmpty text="反馈不存在" />;
    if (detail) return <Conversation detail={detail} />;
    if (!hasDetailFailed) return <Spinner />;
    return <LoadFailed text="加载失败" retryText="重试" onRetry={() => fetchDetail(id)} />;
  }

  return (
    <Screen backgroundColor={colors.white}>
      <Header
        title="反馈详情"
        LeftActionComponent={<BackButton beforeBack={beforeBackFromDetail} />}
      />
      {content()}
    </Screen>
  );
});

/**
 * Growing to the full height and aligning to the end puts a short conversation at the bottom, next
 * to the reply bar.
 */
const styles = StyleSheet.create({
  messages: { flexGrow: 1, justifyContent: 'flex-end', gap: spacing.$12, padding: spacing.$16 },
});
