/*
 * Lets the user choose a sound or video for recognition, or shows the one already chosen. Both
 * import routes, album and documents, end in the store's `setMediaUri`, and a non-empty `mediaUri`
 * switches the area from the import buttons to the file view. The album's visibility is local
 * state; the chosen file lives in the shared store and so outlasts this component.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Button, type ButtonProps, CloseCircle, Icon, Text } from '@/components';
import { MediaPicker } from '@/media/picker';
import { showToast } from '@/services/overlays';
import { checkAndRequestAudioLibraryPermission } from '@/services/permissions';
import { colors, radius, spacing } from '@/theme';
import { IMG_VIDEO_GRID_ICON_FOLDER, IMG_VIDEO_GRID_ICON_PHOTO } from '@/theme/pictures';
import { DubbingRecognizeController } from './DubbingRecognizeController';
import { isCommonVideo } from './uploadSound';

/**
 * The caller's props are spread first, so the type, text style, picture and button style set here
 * win over them.
 */
const ImportButton = ({ picture, ...button }: ButtonProps & { picture: ImageSourcePropType }) => (
  <Button
    {...button}
    type="info"
    textProps={{ size: '14', weight: '500' }}
    LeftActionComponent={<Image source={picture} style={styles.picture} />}
    style={styles.button}
  />
);

export const FileInput = observer(() => {
  const store = DubbingRecognizeController.shared();
  const [isAlbumVisible, setAlbumVisible] = useState(false);

  // The album opens only after the permission request has succeeded; a refusal leaves it closed
  // and shows an error toast. Import from documents skips this step and goes straight to the
  // store.
  async function openAlbum() {
    if (await checkAndRequestAudioLibraryPermission()) setAlbumVisible(true);
    else showToast('需要音频权限才能选择文件', { type: 'error' });
  }

  // May be empty even though a file is chosen; a general label then stands in for it. The name,
  // not the content, decides between the video and the audio icon.
  const name = store.mediaFileName;
  // The close button calls `setMediaUri('')`, which also clears the name and brings the import
  // buttons back. `MediaPicker` stays mounted in both states, and `visible` alone controls it.
  return (
    <View style={styles.area}>
      {store.mediaUri ? (
        <>
          <Icon icon={isCommonVideo(name) ? 'video_4' : 'audio_1'} size={90} />
          <Text text={name || '已选择音频'} size="13" numberOfLines={2} style={styles.name} />
          <CloseCircle onPress={() => store.setMediaUri('')} />
        </>
      ) : (
        <>
          <Icon icon="video_4" size={60} />
          <Text
            text={'支持的格式：mp4、mov、avi、webm等视频\n以及wav、mp3、m4a等音频格式'}
            size="12"
            style={[styles.name, styles.dim]}
          />
          <View style={styles.buttons}>
            <ImportButton
              text="从相册导入"
              picture={IMG_VIDEO_GRID_ICON_PHOTO}
              onPress={openAlbum}
            />
            <ImportButton
              text="从文件导入"
              picture={IMG_VIDEO_GRID_ICON_FOLDER}
              onPress={store.pickFromDocument}
            />
          </View>
        </>
      )}
      <MediaPicker
        visible={isAlbumVisible}
        assetType="Videos"
        selectionMode="single"
        onSelect={store.handleAlbumSelect}
        onClose={() => setAlbumVisible(false)}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  area: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$8,
    paddingHorizontal: spacing.$14,
  },
  name: { textAlign: 'center' },
  dim: { color: colors.textDim },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', gap: spacing.$10 },
  button: { flex: 1, height: 42, borderRadius: radius.$10 },
  picture: { width: 22, height: 22 },
});
