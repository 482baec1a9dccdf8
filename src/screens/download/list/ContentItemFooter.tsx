/*
 * Draws the scrolling row of buttons under a task and sends each tap to its target. Copying and
 * the help page are dealt with here; the other taps go to the handlers from the props, deletion
 * with the uid and the rest with the whole task. Deleting and copying are offered whenever the
 * footer shows, while the other two groups depend on the task's state.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Button, type ButtonProps } from '@/components';
import { copy } from '@/services/clipboard';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { recordRecentClipboardUrls } from '@/services/storage';
import { radius, spacing } from '@/theme';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';

type Handler = (item: DownloadTaskStore) => void;

interface Props {
  item: DownloadTaskStore;
  footerButtonStyle?: StyleProp<ViewStyle>;
  didItemRemoveButtonClicked: (uid: string) => void;
  didItemShareButtonClicked: Handler;
  didItemModifyMD5ButtonClicked: Handler;
  didItemMoreButtonClicked: Handler;
  didItemFeedbackButtonClicked: Handler;
}

/**
 * Trims for the check only: the uri is recorded and copied as it stands. A missing or blank one
 * ends in an error toast and leaves the clipboard alone.
 */
function copyLink({ uri }: DownloadTaskStore): void {
  if (!uri?.trim()) {
    showToast('暂无可复制链接', { type: 'error' });
    return;
  }
  // Keeps the app from offering to parse the link that it has just copied.
  recordRecentClipboardUrls(uri);
  copy(uri, { toastText: '已复制链接' });
}

/** Action buttons of a task. */
export const ContentItemFooter = observer(({ item, footerButtonStyle, ...handlers }: Props) => {
  if (!item.footerVisible) return null;
  // A function that returns an element, not a component: a component defined here would be a new
  // type at each render, and React would mount the buttons anew. `look` is spread last, so its
  // `type` replaces "assistant".
  const button = (text: string, onPress: () => void, look?: Partial<ButtonProps>) => (
    <Button
      type="assistant"
      text={text}
      textProps={{ size: '12', weight: '500' }}
      radius={radius.$8}
      style={[styles.button, footerButtonStyle]}
      onPress={onPress}
      {...look}
    />
  );
  // Look of the button that ends a group, with an arrow.
  const last: Partial<ButtonProps> = {
    type: 'secondary',
    rightIconProps: { icon: 'arrow_blue', size: 10 },
    gap: 2,
  };
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.buttons}
    >
      {button('删除', () => handlers.didItemRemoveButtonClicked(item.uid))}
      {button('复制', () => copyLink(item))}
      {item.footerShareVisible && (
        <>
          {button('分享', () => handlers.didItemShareButtonClicked(item))}
          {button('修改MD5', () => handlers.didItemModifyMD5ButtonClicked(item))}
          {button('更多操作', () => handlers.didItemMoreButtonClicked(item), last)}
        </>
      )}
      {item.status === 'failed' && (
        <>
          {button('帮助中心', () => navigate('HelpCenter'))}
          {button('反馈问题', () => handlers.didItemFeedbackButtonClicked(item), last)}
        </>
      )}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  buttons: { flexGrow: 1, justifyContent: 'flex-end', gap: spacing.$8 },
  button: { height: 28, paddingHorizontal: spacing.$10 },
});
