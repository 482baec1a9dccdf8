import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { CloseCircle, Modal, useSafeSheetBottom } from '@/components';
import { VideoPlayer } from '@/media/player';
import { SourceParseInfoPreviewSheet } from '@/screens/source-parse';
import { colors, radius, scale, spacing } from '@/theme';
import {
  IMG_POSTER_DEFAULT_AUDIO_POSTER,
  IMG_SOURCE_PARSE_PREVIEW_BG,
  IMG_SOURCE_PARSE_PREVIEW_SLOGAN,
} from '@/theme/pictures';
import { TextParseResultController } from '../store/TextParseResultController';

function SourceLinkPreviewSheet({
  uri,
  visible,
  onClose,
}: {
  uri: string;
  visible: boolean;
  onClose(): void;
}) {
  const paddingBottom = useSafeSheetBottom();
  const poster = Image.resolveAssetSource(IMG_POSTER_DEFAULT_AUDIO_POSTER);
  return (
    <Modal model="sheet" isVisible={visible && !!uri} onBackdropPress={onClose}>
      <View style={[styles.corners, styles.sheet]}>
        <Image source={IMG_SOURCE_PARSE_PREVIEW_BG} style={styles.ground} />
        <Image source={IMG_SOURCE_PARSE_PREVIEW_SLOGAN} style={styles.slogan} />
        <View style={[styles.corners, styles.panel, { paddingBottom }]}>
          <VideoPlayer source={{ uri }} poster={poster} style={styles.player} />
        </View>
        <CloseCircle style={styles.close} onPress={onClose} />
      </View>
    </Modal>
  );
}

/** A link's parse result, where the server holds one. */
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

const styles = StyleSheet.create({
  corners: { borderTopLeftRadius: radius.$16, borderTopRightRadius: radius.$16 },
  sheet: { height: 360 * scale, overflow: 'hidden' },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  slogan: { width: '100%', height: 79 * scale },
  panel: { flex: 1, padding: spacing.$10, backgroundColor: colors.white },
  player: { flex: 1, overflow: 'hidden', borderRadius: radius.$12 },
  close: { top: 10, right: 10 },
});
