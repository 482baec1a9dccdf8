/*
 * Fills a draft with pictures from the album and shows them as removable thumbnails.
 * handlePickImage passes the picked URIs to the draft, and the observer component redraws when the
 * draft replaces its image array.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { PressableIcon } from '@/components';
import { pickMediaFormAlbum } from '@/media/picker';
import { onFirstTap } from '@/services/doubleTap';
import { colors } from '@/theme';
import type { Draft } from './Draft';

/**
 * A rejected pick counts as an empty selection, so the draft stays as it was and the caller gets
 * no error.
 */
export async function handlePickImage(draft: Draft): Promise<void> {
  const options = { mediaType: 'photo', selectionLimit: draft.freeSlots } as const;
  const picked = await pickMediaFormAlbum(options).catch(() => []);
  // Entries without a URI are skipped. addImage checks the free slots again, so pictures added
  // while the album was open cannot push the draft past its limit.
  for (const { uri } of picked) if (uri) draft.addImage(uri);
}

interface Props {
  draft: Draft;
  side: number;
  radius: number;
  /** Size of the button that removes a picture. */
  markSide: number;
}

/** Thumbnails of a draft, to be placed in a row. */
export const DraftImages = observer(({ draft, side, radius, markSide }: Props) =>
  draft.images.map((uri, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the same picture may be picked twice
    <View key={index}>
      <Image
        source={{ uri }}
        style={{ width: side, height: side, borderRadius: radius, backgroundColor: colors.fill }}
      />
      <PressableIcon
        icon="close_1"
        size={8}
        color={colors.white}
        accessibilityLabel="移除图片"
        containerStyle={[styles.mark, { width: markSide, height: markSide }]}
        onPress={(event) => onFirstTap(event, () => draft.removeImage(index))}
      />
    </View>
  )),
);

/**
 * The negative offsets let the remove button overlap the corner of its thumbnail.
 */
const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    top: -4,
    right: -4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    backgroundColor: colors.scrim,
  },
});
