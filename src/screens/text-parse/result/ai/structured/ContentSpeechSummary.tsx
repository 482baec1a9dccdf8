/*
 * Shows one card per speaker with a Markdown summary. Incomplete JSON from the run fills the cards
 * during generation, until the final result replaces it.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { Markdown } from '@/components';
import { colors } from '@/theme';
import { SpeakerTag } from '../../parts/SpeakerTag';
import { AiToolView, textActions, useAiToolRun } from '../run/AiToolView';
import { CardColumn, ParsingCard, ResultCard } from './cards';
import { parseStreamingSpeechSummaryPartial } from './partialJson';
import { readSpeechSummary, speechSummaryText } from './results';

export const ContentSpeechSummary = observer(() => {
  const run = useAiToolRun({ type: 'speech_summary', read: readSpeechSummary, isStructured: true });
  // The partial parser returns an empty list until it finds a value, and the parsing card is shown
  // meanwhile. After [{"spk":2 there is one entry with the speaker 2 and an empty summary.
  const entries = run.result ?? parseStreamingSpeechSummaryPartial(run.streamed);
  // Without a result there are no actions, so a preview has no buttons.
  const actions =
    run.result && textActions('分享发言人总结', '复制总结', speechSummaryText(run.result));
  return (
    <AiToolView toolKey="speech_summary" run={run} actions={actions}>
      <CardColumn isPreview={!run.result}>
        {!entries.length && <ParsingCard text="正在解析发言人总结…" />}
        {entries.map(({ spk, summary }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: an entry is its place while it grows
          <ResultCard key={index}>
            <SpeakerTag speakerId={spk} />
            <Markdown content={summary} textStyle={styles.text} />
          </ResultCard>
        ))}
      </CardColumn>
    </AiToolView>
  );
});

const styles = StyleSheet.create({ text: { lineHeight: 22, color: colors.text } });
