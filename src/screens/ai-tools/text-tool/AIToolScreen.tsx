/*
 * Renders a writing tool from a form that its configuration describes. The screen creates one
 * store per tool and loads the configuration, showing a spinner or a retry page until there is
 * one. Input goes straight into the store's current work, and settings go through `setParam`.
 * Generating fills the same work, from which the result card reads its answer.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  AiNotice,
  Button,
  Card,
  confirmRemoval,
  LoadFailed,
  Markdown,
  ScrollPage,
  Spinner,
  Text,
} from '@/components';
import type { ScreenProps } from '@/services/routes';
import { useInstance } from '@/services/useInstance';
import { $styles, colors, spacing } from '@/theme';
import { Description, EarlierButton, Generating, MainButton, TextArea } from '../components/parts';
import { SettingControl } from './controls';
import { TextToolStore } from './TextToolStore';

export const AIToolScreen = observer(({ route }: ScreenProps<'AITool'>) => {
  // Accepts both spellings of the parameter, `toolId` first; with neither, the id is an empty
  // string.
  const toolId = route.params?.toolId || route.params?.tool_id || '';
  const store = useInstance(() => new TextToolStore(toolId), [toolId]);
  // `void` discards the promise, since React would take a returned value for a cleanup function. A
  // new tool id brings a new store, which loads again.
  useEffect(() => void store.loadConfig(), [store]);

  const config = store.config.value;
  // A configuration at hand wins over a failed reload, so the error page appears only when there
  // is nothing to show.
  if (!config) {
    return store.config.hasFailed ? (
      <ScrollPage title="AI工具">
        <LoadFailed text="加载配置失败，请重试" onRetry={store.loadConfig} />
      </ScrollPage>
    ) : (
      <ScrollPage title="加载中...">
        <Spinner />
      </ScrollPage>
    );
  }
  const { work } = store;
  const idleText = store.isResultShown ? '重新生成' : '立即生成';
  // The text area is keyed by the work's id: switching to another work mounts a fresh one, while
  // typing keeps the id and so the focus.
  return (
    <ScrollPage title={config.tool_name}>
      <Description text={config.tool_feature_config?.des} />
      <Card>
        <TextArea
          key={work.shown.id}
          value={work.shown.input}
          placeholder={config.tool_feature_config?.place_holder || '请输入内容'}
          onChangeText={(text) => work.change({ input: text })}
        />
        <EarlierButton work={work} />
      </Card>
      {store.modules.length > 0 && (
        <Card style={styles.settings}>
          <Text text="生成设置" size="15" weight="600" />
          {store.modules.map((module) => (
            <SettingControl
              key={module.server_key}
              module={module}
              value={store.toolParams[module.server_key] ?? ''}
              onChange={(value) => store.setParam(module, value)}
            />
          ))}
        </Card>
      )}
      <MainButton
        text={work.isPending ? '生成中...' : idleText}
        disabled={!work.canGenerate}
        onPress={store.handleGenerate}
      />
      {store.isResultShown && <AIToolResult store={store} />}
    </ScrollPage>
  );
});

const AIToolResult = observer(({ store }: { store: TextToolStore }) => {
  // Both are undefined while a request runs, because `answer` is then empty. The card then shows
  // the progress, and the copy and clear buttons disappear with the content.
  const { content, content_type } = store.answer;
  return (
    <Card>
      <View style={styles.body}>
        {store.work.isPending && <Generating />}
        {content_type === 'markdown' ? (
          <Markdown content={content} />
        ) : (
          <Text selectable text={content} size="14" style={styles.plain} />
        )}
      </View>
      <AiNotice />
      {!!content && (
        <View style={styles.actions}>
          <Button
            text="复制"
            textProps={{ size: '14' }}
            style={$styles.flex1}
            onPress={store.handleCopy}
          />
          <Button
            type="text"
            text="清除"
            textProps={{ size: '14' }}
            style={$styles.flex1}
            onPress={() => confirmRemoval('确认清除生成的内容吗？', '清除', store.handleReset)}
          />
        </View>
      )}
    </Card>
  );
});

const styles = StyleSheet.create({
  settings: { gap: spacing.$16 },
  body: { minHeight: 100 },
  plain: { lineHeight: 22, color: colors.text },
  actions: {
    height: 44,
    flexDirection: 'row',
    marginBottom: -spacing.$12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
  },
});
