/*
 * Renders the rewrite, summary and translation tools through one shared component. Each exported
 * component supplies its tool type and share title and, where needed, a preset or parameters. The
 * shared component hands these to the run hook and gives the same text to the display, the actions
 * and the footer.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { Card, Markdown } from '@/components';
import { $styles, colors, spacing } from '@/theme';
import { GeneratedTextFooter } from '../../components/CharacterCount';
import { ResultPreferences } from '../store/ResultPreferences';
import { TextParseResultController } from '../store/TextParseResultController';
import type { AiTool } from './run/AiToolRun';
import { AiToolView, GrowingScrollView, textActions, useAiToolRun } from './run/AiToolView';
import { GrowingText, readText } from './run/GrowingText';

/** Some platforms provide their own summary of a post. */
function summaryOfSource(): string | undefined {
  // Picks the first text entry whose title contains 总结 or 提炼. A gap anywhere on the way, such as
  // no source info or an empty list, passes undefined to `readText`.
  const tabs = TextParseResultController.shared().sourceInfo?.info_list;
  const tab = tabs?.find(
    ({ info_type, title }) => info_type === 'text' && /总结|提炼/.test(title ?? ''),
  );
  return readText(tab?.source_list?.[0]?.text);
}

interface Props extends Pick<AiTool<string>, 'preset' | 'params'> {
  type: 'rewrite' | 'summary' | 'translation';
  shareTitle: string;
}

const TextTool = observer(({ shareTitle, ...tool }: Props) => {
  const run = useAiToolRun({ ...tool, read: readText });
  // Streamed text shows until there is a result. With `??`, even an empty result replaces it.
  const text = run.result ?? run.streamed;
  return (
    <AiToolView toolKey={tool.type} run={run} actions={textActions(shareTitle, '复制文字', text)}>
      <Card isFlush style={$styles.flex1}>
        <GrowingScrollView contentContainerStyle={styles.content}>
          {tool.type === 'summary' ? (
            <Markdown content={text} textStyle={styles.markdown} />
          ) : (
            <GrowingText text={text} style={styles.plain} />
          )}
        </GrowingScrollView>
        <GeneratedTextFooter text={text} />
      </Card>
    </AiToolView>
  );
});

export const ContentRewrite = () => <TextTool type="rewrite" shareTitle="分享改写" />;

export const ContentSummary = () => (
  <TextTool type="summary" shareTitle="分享文字" preset={summaryOfSource} />
);

/**
 * `params` is a function, so the language is read from the preferences when it is called, not when
 * this renders.
 */
export const ContentTranslation = () => (
  <TextTool
    type="translation"
    shareTitle="分享翻译"
    params={() => ({ language: ResultPreferences.shared().toLanguage })}
  />
);

const styles = StyleSheet.create({
  content: { padding: spacing.$14 },
  markdown: { lineHeight: 28, color: colors.text },
  plain: { fontSize: 13, lineHeight: 24, color: colors.text },
});
