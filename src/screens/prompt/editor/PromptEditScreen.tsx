/*
 * Edits one text and its title, and lets the user start a prompter from it. The state lives in a
 * PromptEditController made from the route params: both inputs take their value from it and report
 * changes back to it, and observer redraws the screen. Saving goes through submitWord, whereas the
 * prompter buttons hand the controller's workingCopy to launchPrompter.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { BackButton, Button, Header, Screen, useBackKey } from '@/components';
import type { ScreenProps } from '@/services/routes';
import { useInstance } from '@/services/useInstance';
import { colors, radius, spacing } from '@/theme';
import { launchPrompter } from '../prompter/launch';
import { PrompterButtons } from '../prompter/PrompterButtons';
import { PromptEditController } from './PromptEditController';
import { TextCard } from './TextCard';

export const PromptEditScreen = observer(({ route: { params } }: ScreenProps<'PromptEdit'>) => {
  // The factory gets all the params, but only word and text are dependencies, so a new folderId
  // alone doesn't count as a change.
  const controller = useInstance(
    () => new PromptEditController(params),
    [params?.word, params?.text],
  );
  // The effect does nothing on mount. It returns unload as its cleanup, which runs when the screen
  // unmounts or the controller is replaced.
  useEffect(() => controller.unload, [controller]);
  // The header's BackButton gets the same beforeBack, so both ways out follow one rule.
  useBackKey(controller.beforeBack);
  return (
    <Screen safeAreaEdges={['bottom']} keyboardDismissOnBackgroundPress>
      <Header
        title={params?.word ? '详情' : '快捷提词'}
        LeftActionComponent={<BackButton beforeBack={controller.beforeBack} />}
        RightActionComponent={
          <Button
            type="primary-linear-gradient"
            text="保存"
            textProps={{ size: '13', weight: '500' }}
            radius={radius.$16}
            style={styles.save}
            onPress={controller.submitWord}
          />
        }
      />
      <View style={styles.body}>
        <TextCard text={controller.inputContent} onChangeText={controller.setInputContent}>
          <TextInput
            value={controller.inputTitle}
            onChangeText={controller.setInputTitle}
            placeholder="请输入标题"
            placeholderTextColor={colors.palette.neutral500}
            maxLength={200}
            returnKeyType="done"
            style={styles.title}
          />
        </TextCard>
        <PrompterButtons onPress={(kind) => launchPrompter(kind, controller.workingCopy)} />
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  save: { width: 60, height: 30 },
  body: { flex: 1, gap: spacing.$12, padding: spacing.page, paddingBottom: spacing.$16 },
  title: {
    height: 50,
    padding: 0,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
    fontSize: 16,
    fontWeight: '600',
    color: colors.text,
  },
});
