/*
 * Draws what sits below the script editor: a row with the script actions, the character count and
 * the save state, then the editing tools, then the buttons for a trial and for generating. The
 * rows read the shared workspace store themselves and send presses back to it, so they need no
 * props from the page. The parts that show store data are observers and render again on their own
 * when it changes.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import {
  ActivityIndicator,
  Animated,
  ScrollView,
  StyleSheet,
  useAnimatedValue,
  View,
} from 'react-native';
import { Button, Icon, Text } from '@/components';
import { UserStore } from '@/services/user';
import { $styles, colors, radius, spacing } from '@/theme';
import { ActionRow } from '../components/ActionRow';
import { ToolButton } from '../keyboard-toolbar/ToolButton';
import { toolBarFuncList } from '../keyboard-toolbar/tools';
import { CONTENT_LIMIT, scriptLength } from '../script/limit';
import { DubbingContentController } from '../workspace/DubbingContentController';
import { TrialButton } from '../workspace/TrialButton';
import { NewScriptButton } from './NewScriptButton';

/**
 * The spinner wins as long as an upload runs. After that the check mark needs a current script
 * without pending changes; an unsaved text or one edited since then shows nothing, so the label
 * never claims more than has been stored.
 */
const SaveState = observer(() => {
  const { cloud, currentScriptId, needUpdateScript } = DubbingContentController.shared().scripts;
  const { uploading } = cloud;
  if (!uploading && (!currentScriptId || needUpdateScript)) return null;
  return (
    <View style={styles.saveState}>
      {uploading ? (
        <ActivityIndicator size={12} color={colors.textHint} />
      ) : (
        <Icon icon="check_2" size={14} />
      )}
      <Text text={uploading ? '正在保存中...' : '已保存到云端'} size="11" style={styles.grey} />
    </View>
  );
});

/**
 * One button serves two purposes: with text in the editor it clears, with an empty editor it
 * pastes. Label, icon and action all test the same store.text and have to change together. The
 * count uses scriptLength, not the length of the string, next to the limit that the editor is
 * given too. The script button and the save state appear only after login.
 */
const EditorFooter = observer(() => {
  const store = DubbingContentController.shared();
  const { isLogin } = UserStore.shared();
  return (
    <View style={styles.footer}>
      {isLogin && <NewScriptButton style={styles.small} />}
      <Button
        type="info"
        text={store.text ? '清除' : '粘贴'}
        textProps={{ size: '11' }}
        iconProps={{ icon: store.text ? 'delete_gray' : 'copy_7', size: 14 }}
        hitSlop={4}
        style={styles.small}
        onPress={() => (store.text ? store.didClearButtonClicked() : store.didPasteButtonClicked())}
      />
      <Text
        text={`${scriptLength(store.text)}/${CONTENT_LIMIT}`}
        size="11"
        style={[$styles.flex1, styles.grey]}
      />
      {isLogin && <SaveState />}
    </View>
  );
});

const ToolBar = () => (
  <View style={styles.tools}>
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.keys}
    >
      {toolBarFuncList.map((tool) => (
        <ToolButton key={tool.type} tool={tool} iconSize={24} textSize="12" style={styles.key} />
      ))}
    </ScrollView>
  </View>
);

/**
 * The handler is passed on without its object, so it must not rely on being called as a method.
 * The trial button gets no overrides here, unlike in the settings sheet, which passes its unsaved
 * edits.
 */
const Footer = () => (
  <ActionRow
    text="生成配音"
    iconProps={{ icon: 'microphone_1', size: 20, color: colors.white }}
    style={styles.generate}
    onPress={DubbingContentController.shared().synthesis.didGenerateButtonClicked}
  >
    <TrialButton />
  </ActionRow>
);

/** Content below the editor. Fades in after the keyboard has closed. */
export function BottomContent() {
  // Starts at 0 on each mount. The page mounts this content anew whenever the toolbar has left, so
  // the fade runs each time and is complete after 500 + 300 = 800 ms.
  const opacity = useAnimatedValue(0);
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: 1,
      delay: 500,
      duration: 300,
      useNativeDriver: true,
    });
    fade.start();
    // Ends the animation if the content is removed midway, for example because the toolbar comes
    // back during the delay.
    return () => fade.stop();
  }, []);
  return (
    <Animated.View style={[styles.content, { opacity }]}>
      <EditorFooter />
      <ToolBar />
      <Footer />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  content: { gap: spacing.$10, padding: spacing.page, paddingBottom: spacing.$16 },
  footer: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  small: { height: 24, paddingHorizontal: spacing.$8, borderRadius: radius.$8 },
  saveState: { flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },
  grey: { color: colors.textHint },
  tools: {
    borderWidth: 1,
    borderRadius: radius.$14,
    borderColor: colors.border,
    boxShadow: `0px 2px 10px ${colors.tint10}`,
  },
  keys: { gap: spacing.$12, paddingHorizontal: spacing.$10, paddingVertical: spacing.$6 },
  key: { width: 50, height: 54 },
  generate: { flex: 241 },
});
