/*
 * Lets the user pick a photo, set languages and mode, and start a translation. The controller owns
 * the photo, the settings and the wait; the screen itself holds just whether the album is open.
 * Photo card, buttons, setting cards and wait dialogs all work on that one controller, and
 * observing it redraws the screen when its fields change. The header leads to the records and
 * shows how many are being processed.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScrollPage, WideButton } from '@/components';
import { MediaPicker } from '@/media/picker';
import { navigate } from '@/services/navigation';
import { mayPickPhoto } from '@/services/permissions/album';
import {
  ImageTranslateRecordsController,
  RecordsButton,
  syncImageTranslateParsingBadge,
  TaskWaitDialogs,
} from '@/tasks';
import { $styles, spacing } from '@/theme';
import { ChosenPhoto } from '../common/pictureCards';
import { ImageTranslateController } from './ImageTranslateController';
import { LanguageCard, ModeCard } from './settingCards';

const openRecords = () => navigate('ImageTranslateRecords');

/** Translates the text in a photo, on the server. */
export const ImageTranslateScreen = observer(() => {
  // The arrow function makes React build the controller once per mounted screen; a direct call
  // would create a spare one on each render.
  const [controller] = useState(() => new ImageTranslateController());
  const [isPicking, setPicking] = useState(false);
  // Syncs the badge each time the screen gains focus, for instance on return from the records. The
  // empty dependency list keeps the callback stable, so a redraw does not sync again. The void
  // drops the promise, because a focus effect may return just a cleanup function or nothing.
  useFocusEffect(useCallback(() => void syncImageTranslateParsingBadge(), []));
  const { image, wait } = controller;
  // The album opens when the permission check resolves to true; otherwise it stays closed.
  const handlePressAlbumImport = async () => setPicking(await mayPickPhoto());
  // Read during render, so the observer redraws the button when the shared count changes.
  const count = ImageTranslateRecordsController.shared().parsingCount;

  return (
    <ScrollPage
      title="图片翻译"
      headerAction={<RecordsButton count={count} onOpen={openRecords} />}
    >
      <ChosenPhoto
        uri={image}
        height={200}
        emptyText="支持JPG、PNG等格式的图片提取文字"
        disabled={wait.isBusy}
        onPick={handlePressAlbumImport}
        onClear={controller.clear}
      />
      {image ? (
        <View style={styles.buttons}>
          <WideButton
            type="secondary"
            text="重新选择"
            style={styles.again}
            onPress={handlePressAlbumImport}
          />
          <WideButton
            text="开始翻译照片"
            disabled={wait.isWaiting}
            style={$styles.flex1}
            onPress={controller.handleStartTranslate}
          />
        </View>
      ) : (
        <WideButton text="选择本地图片" onPress={handlePressAlbumImport} />
      )}
      <LanguageCard controller={controller} />
      <ModeCard controller={controller} />
      <MediaPicker
        visible={isPicking}
        assetType="Photos"
        onSelect={([photo]) => photo && controller.handleMediaSelect(photo.uri)}
        onClose={() => setPicking(false)}
      />
      <TaskWaitDialogs
        wait={wait}
        title="图片翻译中..."
        description={'正在为您翻译，您可以退出当前界面，\n结果将在「历史记录」中展示'}
        onNavigateRecords={openRecords}
      />
    </ScrollPage>
  );
});

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: spacing.$12 },
  again: { width: 124 },
});
