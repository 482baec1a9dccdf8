/*
 * Decides which cards make up the page by counting the items of each kind. Several images next to
 * a video give two blocks, otherwise a kind with more than one item gets the selectable section,
 * and a result without such a kind is shown as single cards.
 */
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/theme';
import type { SourceInfoItem, SourceKind } from '../../model/parseResult';
import { findTab } from '../../model/sources';
import { ResultVideoCard } from './ResultVideoCard';
import { SourceContentGridMulti } from './SourceContentGridMulti';
import { SourceContentGridSingle } from './SourceContentGridSingle';

interface Props {
  sourceList: SourceInfoItem[];
}

function Sections({ sourceList }: Props) {
  const count = (kind: SourceKind) => findTab(sourceList, kind)?.source_list?.length ?? 0;
  // The key ties a section's state to its kind, so a change of kind starts with a fresh selection.
  const section = (kind: SourceKind, hideBottomTextCard = false) => (
    <SourceContentGridMulti
      key={kind}
      multiSourceType={kind}
      sourceList={sourceList}
      hideBottomTextCard={hideBottomTextCard}
    />
  );
  // One video and five images give the video card above the image section. With two videos, their
  // section leaves out the caption card, since the image section below already shows it.
  if (count('image') > 1 && count('video') > 0) {
    return (
      <>
        {count('video') > 1 ? section('video', true) : <ResultVideoCard sourceList={sourceList} />}
        {section('image')}
      </>
    );
  }
  // The order is a priority: with three sounds and two texts, the audio section is shown.
  const several = (['video', 'audio', 'image', 'text'] as const).find((kind) => count(kind) > 1);
  return several ? section(several) : <SourceContentGridSingle sourceList={sourceList} />;
}

/** All media of a result on one page. */
export const SourceContentGrid = ({ sourceList }: Props) => (
  <View style={styles.page}>
    <Sections sourceList={sourceList} />
  </View>
);

const styles = StyleSheet.create({
  page: { gap: spacing.$12, paddingHorizontal: spacing.page, paddingBottom: spacing.$14 },
});
