/*
 * Places the first video across the page and, below it, the caption beside a column with the
 * picture and the sound. Each part is optional: a missing tab leaves out its card. File titles
 * prefer the caption, then the tab's title, then a fixed text.
 */
import { StyleSheet, View } from 'react-native';
import { scale, spacing } from '@/theme';
import type { SourceInfoItem } from '../../model/parseResult';
import { findTab } from '../../model/sources';
import { ResultVideoCard } from './ResultVideoCard';
import { SourceContentGridAudio } from './SourceContentGridAudio';
import { SourceContentGridImage } from './SourceContentGridImage';
import { SourceContentGridText } from './SourceContentGridText';

/** A post with at most one medium of each kind, on one page. */
export function SourceContentGridSingle({ sourceList }: { sourceList: SourceInfoItem[] }) {
  const imageTab = findTab(sourceList, 'image');
  const audioTab = findTab(sourceList, 'audio');
  // Takes the first item; a missing or empty tab gives undefined.
  const [text] = findTab(sourceList, 'text')?.source_list ?? [];
  const [image] = imageTab?.source_list ?? [];
  const [audio] = audioTab?.source_list ?? [];
  // With both a picture and a sound, the caption card gets no height and stretches to match the
  // taller column. Otherwise it is fixed at 136.
  return (
    <View style={styles.page}>
      <ResultVideoCard sourceList={sourceList} />
      <View style={styles.row}>
        {text && <SourceContentGridText data={text} height={image && audio ? undefined : 136} />}
        <View style={styles.column}>
          {image && (
            <SourceContentGridImage
              data={image}
              sourceTitle={text?.text || imageTab?.title || '图片下载'}
            />
          )}
          {audio && (
            <SourceContentGridAudio
              data={audio}
              sourceTitle={text?.text || audioTab?.title || '音频下载'}
            />
          )}
        </View>
      </View>
    </View>
  );
}

/**
 * The column has a fixed, scaled width, and the caption card fills the rest by its own `flex`.
 */
const styles = StyleSheet.create({
  page: { gap: spacing.$8 },
  row: { flexDirection: 'row', gap: spacing.$8 },
  column: { width: 146 * scale, gap: spacing.$8 },
});
