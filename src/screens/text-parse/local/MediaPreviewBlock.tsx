/*
 * Shows the selected file: a player on a black stage, and below it the name, the details and a
 * button for trimming. Everything comes from `VideoContentController`, which answers with the
 * trimmed file when there is one and with the original otherwise. The buttons only call that
 * controller, and the changed selection then redraws this block. The parent decides through
 * `isShown` whether the player exists at all.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { Button, CloseCircle, Text } from '@/components';
import { VideoPlayer } from '@/media/player';
import { colors, radius, spacing } from '@/theme';
import { IMG_POSTER_DEFAULT_AUDIO_POSTER } from '@/theme/pictures';
import { describeMedia } from './localMedia';
import { VideoContentController } from './VideoContentController';

/** Player, name and details of the selected file. */
export const MediaPreviewBlock = observer(({ isShown }: { isShown: boolean }) => {
  const controller = VideoContentController.shared();
  // `videoInfo` is filled in two steps: duration and size may be 0 at first, and the details line
  // grows once they have been measured.
  const { uri, videoInfo, mediaType, isTrimmed } = controller;
  // Sound has no picture of its own, so the player gets a default poster. `resolveAssetSource`
  // turns the bundled image into an object with a `uri`.
  const poster =
    mediaType === 'audio' ? Image.resolveAssetSource(IMG_POSTER_DEFAULT_AUDIO_POSTER) : undefined;
  // The player is unmounted while hidden, so it starts anew when the panel is shown again. The
  // button for restoring appears only over a trimmed file, as there is nothing to go back to
  // otherwise.
  return (
    <>
      <View style={styles.stage}>
        {isShown && (
          <VideoPlayer
            source={{ uri }}
            poster={poster}
            repeat
            resizeMode="contain"
            style={styles.player}
          />
        )}
        <CloseCircle style={styles.close} onPress={controller.didRemoveButtonClicked} />
        {isTrimmed && (
          <Button
            text="恢复原始"
            textProps={{ size: '12', style: styles.light }}
            iconProps={{ icon: 'refresh_white', size: 12 }}
            radius={radius.$14}
            style={[styles.chip, styles.restore]}
            onPress={controller.restoreOriginal}
          />
        )}
      </View>
      {videoInfo && (
        <View style={styles.details}>
          <View style={styles.texts}>
            <Text
              text={videoInfo.filename || '未知文件名'}
              size="14"
              weight="500"
              numberOfLines={1}
              ellipsizeMode="middle"
            />
            <Text text={describeMedia(videoInfo)} size="12" style={styles.dim} />
          </View>
          <Button
            type="secondary"
            text="裁剪"
            textProps={{ size: '13', weight: '500' }}
            iconProps={{ icon: 'cut_1', size: 14 }}
            radius={radius.$14}
            style={styles.chip}
            onPress={controller.goToTrimPage}
          />
        </View>
      )}
    </>
  );
});

/**
 * The fixed height of the stage keeps the layout still while the player is absent.
 */
const styles = StyleSheet.create({
  stage: { height: 220, backgroundColor: colors.black },
  player: { flex: 1 },
  close: { top: 12, right: 12 },
  chip: { height: 28, paddingHorizontal: spacing.$10 },
  restore: { position: 'absolute', top: 10, left: 10, backgroundColor: colors.scrim },
  light: { color: colors.white },
  details: { flexDirection: 'row', alignItems: 'center', gap: spacing.$12, padding: spacing.$12 },
  texts: { flex: 1, gap: spacing.$4 },
  dim: { color: colors.textDim },
});
