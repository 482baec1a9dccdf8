/*
 * Shows the outcome of a check: a summary line, the checked text with its findings coloured, the
 * actions and the found words by type. All of it derives from store.report on each render, so a
 * new report replaces the whole card. The buttons call CheckStore, which decides whether the
 * report still fits the input or a new check has to come first.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Card, Chips, Text as KitText } from '@/components';
import { AppConfig } from '@/services/AppConfig';
import { colors, radius, spacing } from '@/theme';
import { ButtonRow, RowButton } from '../../components/parts';
import { FindingType, type HighlightPosition } from '../api';
import { segmentsOf, wordsOf } from '../findings';
import { Dot } from '../parts';
import type { CheckStore } from './CheckStore';

const HEADER = `${AppConfig.ImageCdnUrl}/tamble/imgs/text_app_weijiancijiance_003.png#width=1047&height=162`;
/**
 * The keys match the mark names of the segments. Six-digit values are needed here too, as
 * WordGroup appends 1A for a background of about 10% opacity (26 of 255).
 */
const markColors = { forbidden: '#FF4A4A', sensitive: '#FF6600' };

export const ReportCard = observer(({ store }: { store: CheckStore }) => {
  // There is no card before the first result, nor after the store has begun a new text.
  if (!store.report) return null;
  // The text comes from the report and not from the input, because the positions were found in
  // exactly this text. That is why they can be used for the segments without relocating them, even
  // after an AI fix or further typing.
  const { text, positions } = store.report;
  // Findings of any other type fall in neither list, so they do not affect the counts or the word
  // groups.
  const forbidden = positions.filter(({ type }) => type === FindingType.FORBIDDEN);
  const sensitive = positions.filter(({ type }) => type === FindingType.SENSITIVE);
  // Two forbidden entries and one sensitive entry give 3, so the card warns. The counts are of
  // positions and not of distinct words, so a word reported twice adds 2 to its number, and the
  // summary can exceed the number of chips below.
  const hasFindings = forbidden.length + sensitive.length > 0;
  // React Native's own Text is used for the summary and the checked text, since nested Text
  // elements flow as one paragraph and let single pieces have their own colour.
  return (
    <Card>
      <Image source={{ uri: HEADER }} style={styles.header} />
      <View style={styles.line}>
        <KitText
          text={hasFindings ? '!' : '✓'}
          size="12"
          weight="700"
          style={[
            styles.badge,
            { backgroundColor: hasFindings ? markColors.forbidden : colors.success },
          ]}
        />
        {hasFindings ? (
          <Text style={styles.summary}>
            {'共查找到 '}
            <Text style={{ color: markColors.forbidden }}>{`${forbidden.length} 个禁用词`}</Text>、
            <Text style={{ color: markColors.sensitive }}>{`${sensitive.length} 个敏感词`}</Text>
          </Text>
        ) : (
          <Text style={styles.summary}>太棒啦，您的文案中没有检测出违禁词！</Text>
        )}
      </View>
      <Text style={styles.text}>
        {segmentsOf(text, positions).map(({ text: piece, mark }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a segment is known by its place in the text
          <Text key={index} style={mark && [styles.tag, { backgroundColor: markColors[mark] }]}>
            {piece}
          </Text>
        ))}
      </Text>
      <ButtonRow>
        <RowButton share={3} text="复制" onPress={store.handleCopy} />
        <RowButton share={4} type="secondary" text="批量修改" onPress={store.handleBatchModify} />
        <RowButton share={5} type="primary" text="AI 一键修改" onPress={store.handleAIModify} />
      </ButtonRow>
      {hasFindings && <View style={styles.divider} />}
      <WordGroup title="禁用词，不得使用：" color={markColors.forbidden} positions={forbidden} />
      <WordGroup title="敏感词，谨慎使用：" color={markColors.sensitive} positions={sensitive} />
    </Card>
  );
});

/**
 * Lists the words of one type, taking them from the keys of wordsOf, which also serve as React
 * keys. The caller passes positions already filtered by type.
 */
function WordGroup(props: { title: string; color: string; positions: HighlightPosition[] }) {
  const { title, color, positions } = props;
  // An empty group disappears together with its title, so a card without findings ends at the
  // buttons.
  if (!positions.length) return null;
  return (
    <>
      <View style={styles.line}>
        <Dot color={color} />
        <KitText text={title} size="14" weight="500" />
      </View>
      <Chips>
        {[...wordsOf(positions).keys()].map((word) => (
          <KitText
            key={word}
            text={word}
            size="13"
            style={[styles.word, { color, backgroundColor: `${color}1A` }]}
          />
        ))}
      </Chips>
    </>
  );
}

/**
 * The header's ratio repeats the size in the picture's address, so its height is known before it
 * loads: a width of 349 gives 349 * 162 / 1047 = 54. If the picture is exchanged for one of
 * another shape, both have to change.
 */
const styles = StyleSheet.create({
  header: { width: '100%', aspectRatio: 1047 / 162 },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  badge: { width: 16, borderRadius: 8, textAlign: 'center', color: colors.white },
  summary: { flex: 1, fontSize: 14, fontWeight: '500', color: colors.text },
  text: { fontSize: 16, lineHeight: 28, color: colors.textStrong },
  tag: { borderRadius: radius.$4, color: colors.white },
  divider: { borderTopWidth: 1, borderStyle: 'dashed', borderColor: colors.separator },
  word: { paddingHorizontal: spacing.$10, paddingVertical: spacing.$4, borderRadius: radius.$6 },
});
