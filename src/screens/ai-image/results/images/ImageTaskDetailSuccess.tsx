/*
 * Lays out the finished result of an image-only task as three cards: the submitted settings, the
 * generated pictures and the source picture. The content and the result of the record are opened
 * with fieldsOf, and the imported helpers turn those fields into rows, a ratio and URLs. The entry
 * in `looks` supplies the headings for the kind and decides how large a single result and the
 * source are drawn.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import type { AiImageTask } from '@/tasks';
import { colors } from '@/theme';
import { fieldsOf } from '../../model/content';
import { coverHeight, ImageTile } from '../cards/ImageTile';
import { cardStyles, ResultCard, useInnerWidth } from '../cards/ResultCard';
import { resultImageUrls } from '../parsers';
import { BaokuanGeneratedCoverStripCard } from './BaokuanGeneratedCoverStripCard';
import {
  type ImageKind,
  ratioHintOf,
  resolveBaokuanOriginalCoverUrl,
  submissionRows,
} from './submission';

/**
 * `isEdit`: the result is an edited version of the source. A single result is then shown large, and
 * the source uncropped.
 */
const looks: Record<ImageKind, { result: string; source: string; isEdit: boolean }> = {
  baokuanfengmian: { result: '生成封面', source: '原封面', isEdit: false },
  jimengqushuiyin: { result: '结果图', source: '原图', isEdit: true },
  doubaoqushuiyin: { result: '结果图', source: '原图', isEdit: true },
  tushengwanwu: { result: '生成图', source: '原图', isEdit: false },
  yijuhuagaitu: { result: '生成图', source: '原图', isEdit: true },
};

export function ImageTaskDetailSuccess({ record, kind }: { record: AiImageTask; kind: ImageKind }) {
  // A new image kind doesn't compile until it has an entry in `looks`, so this lookup finds one
  // for each valid `kind`.
  const look = looks[kind];
  const content = fieldsOf(record.content);
  // Without a readable ratio the pictures start out square. For edits the same ratio also sizes
  // the source tile, which isn't measured after loading.
  const ratioHint = ratioHintOf(content) ?? 1;
  // An empty string means that there is no source, and marks the last card as empty.
  const source = resolveBaokuanOriginalCoverUrl(content);
  // Caps the source cover on wide screens: an inner width of 350 gives 320, one of 300 stays 300.
  // Edits ignore this width and size the source by the ratio.
  const width = Math.min(useInnerWidth(), 320);

  return (
    <>
      <ResultCard title="提交配置">
        {submissionRows(kind, content).map(([label, value]) => (
          <View key={label} style={styles.row}>
            <Text text={label} size="13" style={[cardStyles.dim, styles.label]} />
            <Text text={value} size="13" style={styles.value} />
          </View>
        ))}
      </ResultCard>
      <BaokuanGeneratedCoverStripCard
        urls={resultImageUrls(fieldsOf(record.result).image)}
        ratioHintAspect={ratioHint}
        generatedTitle={look.result}
        compactSingle={look.isEdit}
      />
      <ResultCard title={look.source} isEmpty={!source} emptyText="暂无原图">
        <ImageTile
          isOriginal
          urls={[source]}
          index={0}
          previewSceneName={look.source}
          resizeMode={look.isEdit ? 'contain' : 'cover'}
          style={
            look.isEdit
              ? { aspectRatio: ratioHint }
              : { alignSelf: 'center', width, height: coverHeight(width) }
          }
        />
      </ResultCard>
    </>
  );
}

/**
 * The fixed label width lines up the values of the rows, and `flex: 1` lets a long value wrap
 * beside its label.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  label: { width: 80, flexShrink: 0, lineHeight: 19 },
  value: { flex: 1, lineHeight: 19, color: colors.text },
});
