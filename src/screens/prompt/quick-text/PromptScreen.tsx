/*
 * Takes a quick text and starts a prompter with it, or carries it over to the word check or the AI
 * rewriting. The text lives in component state and each change is also handed to a TypedText,
 * which is read once for the initial value. Words are loaded when the screen gets the focus, ahead
 * of a launch, so the launch itself doesn't wait for them.
 */
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, ImageButton, Screen } from '@/components';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { askBeforeLeaving } from '@/services/askBeforeLeaving';
import { DeepLinkControllerStatic } from '@/services/deepLinks';
import { navigate } from '@/services/navigation';
import { TypedText } from '@/services/TypedText';
import { UserStore } from '@/services/user';
import { colors, radius, spacing } from '@/theme';
import {
  IMG_PROMPT_AI_BUTTON,
  IMG_PROMPT_FORBID_BUTTON,
  IMG_PROMPT_WORD_LIST_ICON,
} from '@/theme/pictures';
import { TextCard, USAGE_GUIDE } from '../editor/TextCard';
import { launchPrompter, loadAllWords, type PrompterKind } from '../prompter/launch';
import { PrompterButtons } from '../prompter/PrompterButtons';
import { PromptHeader } from '../words/PromptHeader';

/**
 * launch looks the event up by kind, so each PrompterKind needs an entry.
 */
const EVENTS = {
  board: UmengEventId.EventClickedPromptBoardButton,
  shoot: UmengEventId.EventClickedPromptShootButton,
  float: UmengEventId.EventClickedPromptFloatButton,
};

const openWebPrompter = () =>
  DeepLinkControllerStatic.doActions([
    { type: 'page', value: { page: 'DeepLinkPagePlatformSupport', tabType: 'web' } },
  ]);

/** Starts a prompter with a text without saving it. */
export const PromptScreen = observer(() => {
  // The initialiser runs only once, so reading, keeping and dropping use the same TypedText for as
  // long as the screen is mounted.
  const [typed] = useState(() => new TypedText('prompt-quick'));
  // Falls back to an empty text when nothing was kept.
  const [text, setText] = useState(() => typed.read()?.content ?? '');
  const isFocused = useIsFocused();
  const { isLogin } = UserStore.shared();
  // isLogin is a dependency because loadAllWords does nothing for a logged-out user: after a login
  // with the screen focused, the words are loaded then.
  useEffect(() => {
    if (isFocused) void loadAllWords();
  }, [isFocused, isLogin]);
  // Only the inner function calls drop, so the kept text goes when the screen unmounts and not
  // when it merely loses the focus.
  useEffect(() => () => typed.drop(), []);

  // TextCard sends typing, pasting and clearing through here, so what is kept follows what is
  // shown, including an empty text.
  function type(content: string) {
    setText(content);
    typed.keep({ content });
  }

  function launch(kind: PrompterKind) {
    // Recorded before launching, so a tap counts even if the permission for the floating window is
    // missing.
    UmengHelper.onEvent(EVENTS[kind]);
    // An empty field launches the usage guide. Text made only of spaces isn't empty and is
    // launched as typed. The floating prompter uses whatever words the store holds at this moment.
    launchPrompter(kind, { content: text || USAGE_GUIDE }, { loadsWords: false });
  }

  // Leaving asks only if something other than whitespace was typed: for "  " beforeBack gives
  // false without a question. The two tools pass initialText only for a non-empty text.
  return (
    <Screen safeAreaEdges={['bottom']} keyboardDismissOnBackgroundPress>
      <PromptHeader beforeBack={() => !!text.trim() && askBeforeLeaving()}>
        <ImageButton
          source={IMG_PROMPT_WORD_LIST_ICON}
          accessibilityLabel="台词本"
          width={84}
          height={30}
          onPress={() => navigate('PromptList')}
        />
      </PromptHeader>
      <View style={styles.body}>
        <View style={styles.tools}>
          <Button
            text="网页版提词"
            textProps={{ size: '13', weight: '500' }}
            iconProps={{ icon: 'dubbing_23', size: 18 }}
            onPress={openWebPrompter}
          />
          <View style={styles.divider} />
          <ImageButton
            source={IMG_PROMPT_FORBID_BUTTON}
            accessibilityLabel="违禁词检测"
            width={106}
            height={32}
            onPress={() => navigate('ForbidCheck', text ? { initialText: text } : undefined)}
          />
          <ImageButton
            source={IMG_PROMPT_AI_BUTTON}
            accessibilityLabel="AI 改写"
            width={88}
            height={32}
            onPress={() => navigate('AIOriginal', text ? { initialText: text } : undefined)}
          />
        </View>
        <TextCard text={text} onChangeText={type} />
        <PrompterButtons onPress={launch} />
      </View>
    </Screen>
  );
});

/**
 * The tools have a fixed height, so the text card takes what is left between them and the buttons.
 */
const styles = StyleSheet.create({
  body: { flex: 1, gap: spacing.$12, padding: spacing.page, paddingBottom: spacing.$16 },
  tools: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 54,
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  divider: { width: 1, height: 18, backgroundColor: colors.border },
});
