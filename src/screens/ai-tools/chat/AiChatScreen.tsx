/*
 * Lays out the media chat and connects it to a `ChatController`, which owns the state and handles
 * the events. As an observer the screen redraws when that state changes, and the child views
 * report back through the controller's methods. These are passed without their object, so they
 * must work when called on their own. The state decides which parts appear: the welcome view gives
 * way to the message list, and the input bar and the adjust panel depend on what the state holds.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Screen, Text, useBackKey } from '@/components';
import { MediaPicker } from '@/media/picker';
import { colors, spacing } from '@/theme';
import { AdjustPanel } from './AdjustPanel';
import { ChatInput, QuickOptions } from './ChatInput';
import { ChatController } from './conversation/ChatController';
import { MAX_MEDIA, MediaPreview } from './media/MediaPreview';
import { MessageList } from './messages/MessageList';

const examples = [
  '压缩这个视频到10MB以内',
  '裁掉视频前面10秒',
  '提取视频中的音频',
  '把视频转成GIF动图',
];

function useAiChatController(): ChatController {
  // The initializer function makes one controller per mounted screen, not a new one on each
  // render.
  const [chat] = useState(() => new ChatController());
  // Returns `unload` without calling it, so React runs it as the cleanup when the screen goes
  // away.
  useEffect(() => chat.unload, [chat]);
  return chat;
}

export const AiChatScreen = observer(() => {
  const chat = useAiChatController();
  const { state } = chat;
  useBackKey(chat.beforeBack);
  const hasMessages = state.messages.length > 0;
  // Once media are picked, the preview offers the button for adding more, and the input bar loses
  // its own.
  const hasMedia = state.pickedMedia.length > 0;
  return (
    <Screen safeAreaEdges={['top', 'bottom']}>
      {hasMedia && (
        <MediaPreview
          mediaList={state.pickedMedia}
          onRemove={chat.removeMedia}
          onAdd={chat.openMediaPicker}
        />
      )}
      {hasMessages || state.isExecuting ? (
        <MessageList chat={chat} />
      ) : (
        <WelcomeView onExamplePress={chat.sendMessage} />
      )}
      {hasMessages && <QuickOptions options={state.quickOptions} onSelect={chat.sendMessage} />}
      {state.ui.input && (
        <ChatInput
          config={state.ui.input}
          onSend={chat.sendMessage}
          onMediaSelect={hasMedia ? undefined : chat.openMediaPicker}
        />
      )}
      {state.adjustPanel && (
        <AdjustPanel
          panel={state.adjustPanel}
          isOpen={state.isAdjustPanelOpen}
          onClose={state.minimizeAdjustPanel}
          onConfirm={chat.handleAdjustConfirm}
          onCancel={chat.handleAdjustCancel}
        />
      )}
      <MediaPicker
        visible={state.mediaPickerVisible}
        assetType="All"
        selectionMode="multiple"
        maxSelectCount={MAX_MEDIA}
        onClose={chat.closeMediaPicker}
        onSelect={chat.handleMediaSelect}
      />
    </Screen>
  );
});

/**
 * A pressed example is sent at once as a message, not copied into the input.
 */
const WelcomeView = ({ onExamplePress }: { onExamplePress(text: string): void }) => (
  <View style={styles.welcome}>
    <Text text="媒体处理助手" size="29" weight="700" />
    <Text text="选择视频、音频或图片，告诉我你想做什么" size="14" style={styles.line} />
    {examples.map((text) => (
      <Button
        key={text}
        text={text}
        textProps={{ size: '14' }}
        style={styles.example}
        onPress={() => onExamplePress(text)}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  welcome: {
    flex: 1,
    alignItems: 'flex-start',
    justifyContent: 'center',
    gap: spacing.$10,
    paddingHorizontal: spacing.$24,
    paddingBottom: 100,
  },
  line: { marginBottom: spacing.$12, color: colors.textSecondary },
  example: { height: 40, paddingHorizontal: spacing.$16, borderRadius: 20 },
});
