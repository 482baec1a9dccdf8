/*
 * Shows the guide of a text as cards for keywords, summary and chapters. While the run is
 * generating, the cards are filled from the incomplete JSON received so far; afterwards the result
 * takes its place. Both have the same shape, so one layout serves them, and isPreview switches the
 * details that differ, such as placeholders and scrolling.
 */
import { observer } from 'mobx-react-lite';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { AiToolView, textActions, useAiToolRun } from '../run/AiToolView';
import { CardColumn, ParsingCard, ResultCard } from './cards';
import { Paragraph } from './Paragraph';
import { parseStreamingGuidePartial } from './partialJson';
import { chapterTimeLabel, guideText, isEmptyGuide, readGuide } from './results';

/**
 * Takes plain strings instead of a chapter object. The partial parser creates new objects on each
 * call, which would defeat memo, while equal strings let finished chapters skip rendering as the
 * stream grows.
 */
const Chapter = memo(({ time, name, content }: Record<'time' | 'name' | 'content', string>) => (
  <ResultCard>
    <View style={styles.head}>
      <Text text={time} size="12" style={styles.time} />
      <Text text={name} size="15" weight="500" style={styles.name} />
    </View>
    <Text text={content} size="14" style={styles.content} />
  </ResultCard>
));

export const ContentGuide = observer(() => {
  const run = useAiToolRun({ type: 'guide', read: readGuide, isStructured: true });
  // Also makes the summary unbounded. Paragraph measures its lines only once, so it may collapse
  // the text only when that is final.
  const isPreview = !run.result;
  // Parses the whole streamed text again with each new piece. For [{"chapter_time":"12 it returns
  // one chapter with the time 12 and an empty name, which appears as … below.
  const guide = run.result ?? parseStreamingGuidePartial(run.streamed);
  // Undefined during the preview, which removes the row of buttons, so an incomplete guide can't
  // be copied or shared.
  const actions = run.result && textActions('分享导读', '复制内容', guideText(run.result));
  return (
    <AiToolView toolKey="guide" run={run} actions={actions}>
      <CardColumn isPreview={isPreview}>
        {isEmptyGuide(guide) && <ParsingCard text="正在解析导读内容…" />}
        {guide.keywords_list.length > 0 && (
          <ResultCard title="关键词">
            <Text text={guide.keywords_list.join('、')} size="14" style={styles.keywords} />
          </ResultCard>
        )}
        {(!isPreview || !!guide.summary) && (
          <ResultCard title="章节要点">
            <Paragraph text={guide.summary} unbounded={isPreview} />
          </ResultCard>
        )}
        {guide.chapter_overview.map(({ chapter_time, chapter_name, chapter_content }, index) => (
          <Chapter
            // biome-ignore lint/suspicious/noArrayIndexKey: a chapter is its place while it grows
            key={index}
            time={isPreview && !chapter_time ? '—' : chapterTimeLabel(chapter_time)}
            name={isPreview ? chapter_name || '…' : chapter_name}
            content={chapter_content}
          />
        ))}
      </CardColumn>
    </AiToolView>
  );
});

const styles = StyleSheet.create({
  keywords: { lineHeight: 24, color: colors.textSecondary },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  time: {
    paddingVertical: spacing.$2,
    paddingHorizontal: spacing.$8,
    borderWidth: 1,
    borderColor: colors.palette.primary20,
    borderRadius: radius.$12,
    color: colors.tint,
  },
  name: { flex: 1 },
  content: {
    padding: spacing.$10,
    borderRadius: radius.$8,
    lineHeight: 24,
    backgroundColor: colors.tintFill,
    color: colors.textSecondary,
  },
});
