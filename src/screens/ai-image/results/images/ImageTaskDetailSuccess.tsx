import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import { type ImageProps, StyleSheet, View } from 'react-native';
import { Grid, Text } from '@/components';
import type { AiImageTask } from '@/tasks';
import { colors } from '@/theme';
import { fieldsOf } from '../../model/content';
import { coverHeight, ImageTile, type ImageTileProps } from '../cards/ImageTile';
import { pickAllAction, savePickedAction } from '../cards/imageCards';
import { cardStyles, ResultCard, useInnerWidth } from '../cards/ResultCard';
import { ImagePicks } from '../ImagePicks';
import { resultImageUrls } from '../parsers';
import {
  type ImageKind,
  ratioHintOf,
  resolveBaokuanOriginalCoverUrl,
  shownAspect,
  submissionRows,
} from './submission';

/** `isEdit`: the result is the source, changed. A single one then shows large, and the source uncropped. */
const looks: Record<ImageKind, { result: string; source: string; isEdit: boolean }> = {
  baokuanfengmian: { result: '生成封面', source: '原封面', isEdit: false },
  jimengqushuiyin: { result: '结果图', source: '原图', isEdit: true },
  doubaoqushuiyin: { result: '结果图', source: '原图', isEdit: true },
  tushengwanwu: { result: '生成图', source: '原图', isEdit: false },
  yijuhuagaitu: { result: '生成图', source: '原图', isEdit: true },
};

/** Takes the shape of its picture once that has loaded. */
function GeneratedImage({
  ratioHint,
  ...tile
}: Omit<ImageTileProps, 'style'> & { ratioHint: number }) {
  const [measured, setMeasured] = useState<number>();
  const measure = useCallback<NonNullable<ImageProps['onLoad']>>(
    ({ nativeEvent: { source } }) => setMeasured(shownAspect(source?.width, source?.height)),
    [],
  );
  return (
    <ImageTile
      {...tile}
      hasAiBadge
      resizeMode="contain"
      style={{ aspectRatio: measured ?? ratioHint }}
      onLoad={measure}
    />
  );
}

export const ImageTaskDetailSuccess = observer(
  ({ record, kind }: { record: AiImageTask; kind: ImageKind }) => {
    const [picks] = useState(() => new ImagePicks(resultImageUrls(fieldsOf(record.result).image)));
    const { urls } = picks;
    const look = looks[kind];
    const content = fieldsOf(record.content);
    const ratioHint = ratioHintOf(content) ?? 1;
    const isSingle = look.isEdit && urls.length === 1;
    const save = savePickedAction(picks, `请先选择要保存的${look.result}`);
    const generated = { urls, ratioHint, sceneName: look.result };
    const source = resolveBaokuanOriginalCoverUrl(content);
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
        <ResultCard
          hasNotice
          title={look.result}
          pickedCount={isSingle ? undefined : `已选${picks.picked.length}张`}
          actions={isSingle ? [save] : [pickAllAction(picks), save]}
          isEmpty={!urls.length}
          emptyText="暂无生成结果"
        >
          {isSingle ? (
            <GeneratedImage {...generated} index={0} />
          ) : (
            <Grid columns={2}>
              {[...urls.keys()].map((index) => (
                <GeneratedImage
                  key={index}
                  {...generated}
                  index={index}
                  isNumbered
                  isPicked={picks.has(index)}
                  onToggle={picks.toggle}
                />
              ))}
            </Grid>
          )}
        </ResultCard>
        <ResultCard title={look.source} isEmpty={!source} emptyText="暂无原图">
          <ImageTile
            urls={[source]}
            index={0}
            sceneName={look.source}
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
  },
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  label: { width: 80, lineHeight: 19 },
  value: { flex: 1, lineHeight: 19, color: colors.text },
});
