/*
 * Lists the messages of a conversation and keeps the end in view as they change. The components
 * read the controller's state as MobX observers, so a change there redraws them without props from
 * a parent. Each row resolves an item's text and picture through the state, hands them to a
 * bubble, and turns the bubble's callbacks into calls of the controller. While an instruction is
 * executing, a progress card follows the last message.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components';
import { colors, spacing } from '@/theme';
import type { ChatController } from '../conversation/ChatController';
import { firstTextOf } from '../conversation/ChatState';
import type { ButtonAction, ChatButton, ChatMessage } from '../types';
import { MessageBubble } from './MessageBubble';
import { ProgressMessage } from './ProgressMessage';

/**
 * `chat.cancelExecution` is handed on as a bare function, so it must work without being called on
 * `chat`. The cancel button is left out only if the server's configuration says false; a missing
 * setting allows it.
 */
export const MessageList = observer(({ chat }: { chat: ChatController }) => {
  const { messages, isExecuting, progress, progressDescription, ui } = chat.state;
  const list = useRef<ScrollView>(null);
  // The newest message may be replaced by a longer one without a change of their number.
  const newest = messages.at(-1);
  // The delay lets new content be laid out first, since scrolling at once would stop at the old
  // end. Each change clears the waiting timer, so several progress updates within 100 ms lead to
  // one scroll, and none happens after unmounting.
  useEffect(() => {
    const timer = setTimeout(() => list.current?.scrollToEnd({ animated: true }), 100);
    return () => clearTimeout(timer);
  }, [newest, isExecuting, progress]);

  return (
    <ScrollView
      ref={list}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.list}
    >
      {messages.map((message) => (
        <MessageRow key={message.id} chat={chat} message={message} />
      ))}
      {isExecuting && (
        <ProgressMessage
          progress={progress}
          description={progressDescription || '正在处理中...'}
          onCancel={ui.progress?.allow_cancel === false ? undefined : chat.cancelExecution}
        />
      )}
    </ScrollView>
  );
});

/**
 * Resolved text goes into a copy of the item, which leaves the stored message as it was. Resending
 * uses the first text of this message, while regenerating sends the latest text of the user.
 */
const MessageRow = observer(({ chat, message }: { chat: ChatController; message: ChatMessage }) => {
  const { state } = chat;
  // Compares identity, so the state has to return the very object that is in the list; an equal
  // copy would hide the actions. They appear only under the last item: with three items, under
  // index 2.
  const isLatest = message === state.latestAssistantMessage;
  return (
    <View style={styles.message}>
      {message.items.map((item, index) => (
        <MessageBubble
          // biome-ignore lint/suspicious/noArrayIndexKey: an item is known by its place in the message
          key={index}
          item={{ ...item, content: state.readableTextOf(item) }}
          isUser={message.role === 'user'}
          imagePath={state.imagePathOf(item)}
          showActions={isLatest && index === message.items.length - 1}
          onResend={() => chat.sendMessage(firstTextOf(message))}
          onDelete={() => chat.deleteMessage(message.id)}
          onRegenerate={() => chat.sendMessage(state.latestUserText)}
        />
      ))}
      <ActionButtons
        buttons={message.ui?.buttons}
        onAction={(action) => chat.handleButtonAction(action, message)}
      />
    </View>
  );
});

/**
 * Fallback for a button without a style, which is looked up as an empty string, and for a name
 * that the table does not list.
 */
const secondary = { backgroundColor: colors.border, color: colors.text };
const buttonLooks: Record<string, { backgroundColor: string; color: string }> = {
  primary: { backgroundColor: colors.tint, color: colors.white },
  danger: { backgroundColor: colors.errorBackground, color: colors.error },
  link: { backgroundColor: colors.transparent, color: colors.tint },
};

/**
 * Returns null for a missing or empty list, because even an empty row would add the message's gap
 * below the bubbles.
 */
function ActionButtons(props: { buttons?: ChatButton[]; onAction(action?: ButtonAction): void }) {
  if (!props.buttons?.length) return null;
  return (
    <View style={styles.buttons}>
      {props.buttons.map(({ id, label, style = '', action }) => {
        const { backgroundColor, color } = buttonLooks[style] ?? secondary;
        return (
          <Button
            key={id}
            text={label}
            textProps={{ size: '14', style: { color } }}
            style={[styles.button, { backgroundColor }]}
            onPress={() => props.onAction(action)}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: spacing.$14, padding: spacing.$12 },
  message: { gap: spacing.$8 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.$10 },
  button: { minWidth: 80, height: 36, paddingHorizontal: spacing.$14, borderRadius: 18 },
});
