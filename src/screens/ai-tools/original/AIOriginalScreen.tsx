/*
 * Takes a text, has it rewritten and shows the outcome. The store made on the first render owns
 * the work, whose shown entry fills the text field and whose result decides between the result and
 * the guide. Typing goes straight to the work, while pasting and generating go through the store,
 * and the observers render again as the work changes. From a result the user can go on to the edit
 * screen, which receives the rewritten text.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { AiNotice, Card, ScrollPage } from '@/components';
import { copy } from '@/services/clipboard';
import { navigate } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { type AIToolItemConfig, toolItemConfig } from '@/tasks';
import {
  ButtonRow,
  Description,
  Generating,
  MainButton,
  RowButton,
  TextArea,
  TextButtons,
} from '../components/parts';
import { Comparison } from './Comparison';
import { GuideView } from './GuideView';
import { RewriteStore, shareRewrite, TOOL_NAME } from './RewriteStore';

/**
 * Stands in while there is no tool id or the config has no value yet.
 */
const DEFAULT_AI_ORIGINAL_CONFIG: AIToolItemConfig = {
  tool_id: 'ai_original',
  tool_name: TOOL_NAME,
  tool_feature_config: {
    des: '输入需要改写的文案',
    place_holder: '请输入需要改写的文案，AI将为您生成原创内容',
  },
};

export const AIOriginalScreen = observer(({ route: { params } }: ScreenProps<'AIOriginal'>) => {
  // The parameter may come in either spelling, and an empty toolId falls through to tool_id.
  const toolId = params?.toolId || params?.tool_id;
  const config = useMemo(() => (toolId ? toolItemConfig(toolId) : undefined), [toolId]);
  // The void operator discards the promise, since React would take a returned value for a cleanup
  // function.
  useEffect(() => void config?.load(), [config]);
  // The initializer runs once per mount, so a later change of initialText does not reach the
  // store.
  const [store] = useState(() => new RewriteStore(params?.initialText));
  const { work } = store;
  // The id serves as the key of the text field, so switching to another entry mounts a new field
  // instead of reusing the old one.
  const { id, input } = work.shown;
  const { result } = work;

  // The default is used as a whole and not merged field by field, which is why the title and the
  // placeholder have fallbacks of their own.
  const { tool_name, tool_feature_config: texts } = config?.value ?? DEFAULT_AI_ORIGINAL_CONFIG;
  const title = tool_name || TOOL_NAME;
  return (
    <ScrollPage title={title}>
      <Description text={texts?.des} />
      <Card>
        <TextArea
          key={id}
          value={input}
          placeholder={texts?.place_holder || '请输入需要改写的文案'}
          onChangeText={(text) => work.change({ input: text })}
        />
        <TextButtons work={work} isEmpty={!input.trim()} onPaste={store.handlePaste} />
      </Card>
      <MainButton
        text={work.isPending ? '生成中...' : '立即生成'}
        disabled={!work.canGenerate}
        onPress={store.handleGenerate}
      />
      {work.isPending || result ? <ResultView work={work} title={title} /> : <GuideView />}
    </ScrollPage>
  );
});

interface ResultProps {
  work: RewriteStore['work'];
  title: string;
}

const ResultView = observer(({ work, title }: ResultProps) => {
  const { result } = work;
  // Pending comes first, so an older result is hidden while a new one is being generated.
  if (work.isPending || !result) {
    return (
      <Card>
        <Generating />
      </Card>
    );
  }
  // The original text comes from the result and not from the input, which the user may have
  // changed since.
  const { similarity_rate, originalText, text } = result;
  return (
    <Card>
      <AiNotice />
      <Comparison rate={similarity_rate} originalText={originalText} newText={text} />
      <ButtonRow>
        <RowButton share={106} text="复制" onPress={() => copy(text)} />
        <RowButton share={106} text="分享" onPress={() => shareRewrite(text, title)} />
        <RowButton
          share={127}
          type="primary"
          text="编辑"
          onPress={() => navigate('AIOriginalResultEdit', { initialText: text })}
        />
      </ButtonRow>
    </Card>
  );
});
