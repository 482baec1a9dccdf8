/*
 * Holds the two preview sheets of a linked task: one lists extracted media, the other plays the
 * source address. Both follow the controller's `sheet`, which has one value at a time, so they are
 * never open together. Closing either clears that field.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet } from 'react-native';
import { VideoPlayer } from '@/media/player';
import { PreviewSheet, SourceParseInfoPreviewSheet } from '@/screens/source-parse';
import { radius, spacing } from '@/theme';
import { IMG_POSTER_DEFAULT_AUDIO_POSTER } from '@/theme/pictures';
import { TextParseResultController } from '../store/TextParseResultController';

/**
 * Stays closed while the address is empty, even if asked to show, so the player is not displayed
 * without a source.
 */
function SourceLinkPreviewSheet({
  uri,
  visible,
  onClose,
}: {
  uri: string;
  visible: boolean;
  onClose(): void;
}) {
  // Turns the bundled picture into an object with a `uri`, as `require` yields just an asset
  // number on native platforms.
  const poster = Image.resolveAssetSource(IMG_POSTER_DEFAULT_AUDIO_POSTER);
  return (
    <PreviewSheet isVisible={visible && !!uri} height={360} onClose={onClose}>
      <VideoPlayer source={{ uri }} poster={poster} style={styles.player} />
    </PreviewSheet>
  );
}

/** Previews the extraction result of a link, if the server has one. */
export const PreviewModal = observer(() => {
  const { sourceInfo, sheet, closeSheet } = TextParseResultController.shared();
  return (
    <SourceParseInfoPreviewSheet
      visible={sheet === 'source'}
      infoList={sourceInfo?.info_list ?? []}
      onClose={closeSheet}
    />
  );
});

/**
 * Without a task or address the uri is '', which keeps the sheet closed although `sheet` may be
 * 'audio'.
 */
export const PreviewAudioModal = observer(() => {
  const { task, sheet, closeSheet } = TextParseResultController.shared();
  return (
    <SourceLinkPreviewSheet
      visible={sheet === 'audio'}
      uri={task?.source_url ?? ''}
      onClose={closeSheet}
    />
  );
});

/**
 * Without `overflow: 'hidden'` the video would cover the rounded corners.
 */
const styles = StyleSheet.create({
  player: { flex: 1, overflow: 'hidden', marginHorizontal: spacing.$10, borderRadius: radius.$12 },
});
