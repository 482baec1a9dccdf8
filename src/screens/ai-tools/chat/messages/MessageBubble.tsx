/*
 * Draws one item of a chat message as a bubble, with an optional row of actions below it. The
 * item's type decides whether a picture, text or a progress bar appears, and takes part in
 * choosing the colours. Copying and sharing use the item's text directly, while resending,
 * deleting and regenerating go to the parent through callbacks. The bubble keeps no state of its
 * own.
 */
import { Alert, type AlertButton, Image, Pressable, StyleSheet, View } from 'react-native';
import { ProgressBar, Text } from '@/components';
import { fileUri, shareText } from '@/media';
import { copy } from '@/services/clipboard';
import { hapticMedium } from '@/services/haptics';
import { showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { $styles, colors, radius, spacing } from '@/theme';
import type { MessageItem } from '../types';

interface Props {
  item: MessageItem;
  isUser: boolean;
  /**
   * File for an item of type "image" or "preview". Until it is known, the bubble shows a loading
   * text in its place.
   */
  imagePath?: string;
  /**
   * Has an effect only on items of type "text".
   */
  showActions: boolean;
  onResend(): void;
  onDelete(): void;
  onRegenerate(): void;
}

const copyText = (text: string) => copy(text, { toastText: '已复制' });

/**
 * Each `run` is called with the item's text; an entry that does not need it just declares no
 * parameter.
 */
const itemActions = [
  { label: '朗读', icon: '🔊', run: () => showToast('朗读功能开发中') },
  { label: '分享文字', icon: '↗️', run: (text: string) => quietly(shareText({ title: '', text })) },
  { label: '复制文字', icon: '📋', run: copyText },
  { label: '编辑', icon: '✏️', run: () => showToast('编辑功能开发中') },
];

/**
 * Item types are free strings, so a lookup can find nothing. The `undefined` in the type makes
 * callers handle that.
 */
const looks: Record<string, { background: string; color: string } | undefined> = {
  result: { background: '#E8F5E9', color: '#2E7D32' },
  error: { background: colors.errorBackground, color: colors.error },
};

export function MessageBubble({ item, isUser, imagePath, showActions, ...on }: Props) {
  const { type = '', content = '', style } = item;
  // The item's own background comes first, then that of its type, then that of the sender's side.
  // `||` also passes over an empty string.
  const backgroundColor =
    style?.background || looks[type]?.background || (isUser ? colors.tint : colors.white);
  // The order differs from the background's: here the type comes before the item's own style. An
  // error item that brings both a background and a text colour gets its own background but keeps
  // the error text colour.
  const color = looks[type]?.color ?? (style?.text_color || (isUser ? colors.white : colors.text));
  // An error has a fixed sign, whatever icon the item brings. For types other than text and result
  // this is false, so their content stands without a prefix.
  const icon = type === 'error' ? '⚠️' : (type === 'text' || type === 'result') && style?.icon;

  function showMenu() {
    hapticMedium();
    const resend: AlertButton[] = isUser ? [{ text: '重发', onPress: on.onResend }] : [];
    // The order matters. A user's message has four entries and Android keeps the first three, so
    // it is the cancel button that gets lost and not the deletion.
    const buttons: AlertButton[] = [
      { text: '复制', onPress: () => copyText(content) },
      ...resend,
      { text: '删除', style: 'destructive', onPress: on.onDelete },
      { text: '取消', style: 'cancel' },
    ];
    // Android shows at most three buttons, so it must be possible to cancel without one.
    Alert.alert('消息操作', undefined, buttons, { cancelable: true });
  }

  return (
    <>
      <Pressable
        delayLongPress={500}
        onLongPress={showMenu}
        style={[styles.bubble, isUser ? styles.user : styles.assistant, { backgroundColor }]}
      >
        {(type === 'image' || type === 'preview') && <Picture path={imagePath} />}
        {!!(icon || content) && (
          <Text
            text={icon ? `${icon} ${content}` : content}
            size="15"
            style={[styles.text, { color }]}
          />
        )}
        {type === 'progress' && <ProgressBar progress={0.5} height={4} color={colors.tint} />}
      </Pressable>
      {showActions && type === 'text' && (
        <View style={styles.actions}>
          {itemActions.map(({ label, icon: sign, run }) => (
            <ItemAction key={label} label={label} icon={sign} onPress={() => run(content)} />
          ))}
          <View style={$styles.flex1} />
          <ItemAction label="重新生成" icon="🔄" onPress={on.onRegenerate} />
        </View>
      )}
    </>
  );
}

/**
 * The frame has a fixed size, so the bubble does not jump when the path arrives. "contain" shows
 * the whole picture: one of 400×400 is drawn as 150×150 within the 200×150 frame.
 */
const Picture = ({ path }: { path?: string }) => (
  <View style={styles.picture}>
    {path ? (
      <Image
        accessibilityLabel="图片"
        source={{ uri: fileUri(path) }}
        resizeMode="contain"
        style={StyleSheet.absoluteFill}
      />
    ) : (
      <Text text="加载中..." size="13" style={styles.loading} />
    )}
  </View>
);

/**
 * Only the icon is visible, so the label is what a screen reader can announce.
 */
const ItemAction = (props: { label: string; icon: string; onPress(): void }) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={props.label}
    style={styles.action}
    onPress={props.onPress}
  >
    <Text text={props.icon} size="15" />
  </Pressable>
);

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  bubble: {
    maxWidth: '80%',
    gap: spacing.$6,
    paddingHorizontal: spacing.$14,
    paddingVertical: spacing.$10,
    borderRadius: radius.$16,
  },
  user: { alignSelf: 'flex-end', borderBottomRightRadius: radius.$4 },
  assistant: { alignSelf: 'flex-start', borderBottomLeftRadius: radius.$4 },
  text: { lineHeight: 22 },
  picture: {
    ...centred,
    width: 200,
    height: 150,
    overflow: 'hidden',
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
  },
  loading: { color: colors.textDim },
  actions: { flexDirection: 'row', gap: spacing.$8 },
  action: {
    ...centred,
    width: 36,
    height: 36,
    borderRadius: radius.$10,
    backgroundColor: colors.white,
  },
});
