/*
 * Draws the video and the audio tab from one component, which differs only in icon, texts and the
 * way a file is picked. Both read the same `VideoContentController`, so a file chosen in one panel
 * also appears in the other. Without a file there is an invitation with two buttons, and with one
 * there is the preview. The pickers are a separate component, opened through flags in the
 * controller, so they don't depend on which panel raised the flag.
 */
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { Button, Card } from '@/components';
import { MediaPicker } from '@/media/picker';
import { ImportMoreModal, MEDIA_IMPORT_MORE_CONFIG } from '@/screens/source-parse';
import { radius, spacing } from '@/theme';
import { IMG_TEXT_PARSE_ICON_MORE_INPUT } from '@/theme/pictures';
import { Invitation, OperateButtons, Panel } from '../components/panel';
import { TextParseController } from '../parsing/TextParseController';
import { SettingsContent } from '../settings/SettingsContent';
import type { LocalMediaType } from './localMedia';
import { MediaPreviewBlock } from './MediaPreviewBlock';
import { VideoContentController } from './VideoContentController';

/**
 * Keyed by `LocalMediaType`, so a new type needs an entry here before the panel can draw it.
 */
const panels = {
  video: {
    icon: 'video_4',
    hint: '智能语音识别，视频秒变文字\n支持 30+ 格式 · 最长 5 小时视频\n自动断句 · 可自动识别发言人 · 支持字幕导出与校对',
    pickText: '从相册中选择',
    parseText: '视频提取文字',
  },
  audio: {
    icon: 'audio_1',
    hint: '支持单轨和双轨的.wav、.mp3、.m4a、\nwma、.aac、.ogg、.amr、.flac格式录音文件识别',
    pickText: '从文件中选择',
    parseText: '音频提取文字',
  },
} as const;

/**
 * `type` is the panel, not the kind of the chosen file: a video picked in the audio panel is still
 * a video to the controller.
 */
const LocalMediaContent = observer(({ type }: { type: LocalMediaType }) => {
  const controller = VideoContentController.shared();
  const { activeTab, isParsing } = TextParseController.shared();
  // Pauses the player when it is hidden.
  const isShown = useIsFocused() && activeTab?.tab_type === `${type}_to_text` && !isParsing;
  // Since both panels may exist with the same file, the tab test above lets at most one of them
  // play: `video` matches only the tab 'video_to_text'.
  const { icon, hint, pickText, parseText } = panels[type];
  // Videos come from the album and sound from the document picker, because the album picker below
  // is limited to videos.
  const pick = type === 'video' ? controller.didPickButtonClicked : controller.onSelectFromFile;

  function chooseAgain() {
    // The audio panel drops its file before the picker opens, so leaving the picker without a
    // choice ends with an empty panel. The video panel keeps the old file until a new one replaces
    // it.
    if (type === 'audio') controller.clear();
    void pick();
  }

  return (
    <Panel>
      {controller.uri ? (
        <Card isFlush>
          <MediaPreviewBlock isShown={isShown} />
        </Card>
      ) : (
        <Card style={styles.empty}>
          <Invitation icon={icon} text={hint} />
          <View style={styles.buttons}>
            <Button
              type="info"
              vertical
              gap={2}
              text="更多方式"
              textProps={{ size: '10' }}
              LeftActionComponent={
                <Image source={IMG_TEXT_PARSE_ICON_MORE_INPUT} style={styles.more} />
              }
              radius={radius.$12}
              style={styles.tile}
              onPress={() => controller.setImportMoreModalVisible(true)}
            />
            <Button
              type="secondary"
              text={pickText}
              textProps={{ size: '15', weight: '500' }}
              radius={radius.$12}
              style={styles.pick}
              onPress={() => pick()}
            />
          </View>
        </Card>
      )}
      <SettingsContent />
      <OperateButtons
        text={parseText}
        onPress={() => controller.didParseButtonClicked(type)}
        onChooseAgain={controller.uri ? chooseAgain : undefined}
      />
    </Panel>
  );
});

export const VideoContent = () => <LocalMediaContent type="video" />;
export const AudioContent = () => <LocalMediaContent type="audio" />;

/** Shared by both panels. */
export const LocalMediaPickers = observer(() => {
  // The flags live in the shared controller. Files from the album, the document picker and a Wi-Fi
  // transfer all end up in its one selection.
  const controller = VideoContentController.shared();
  return (
    <>
      <ImportMoreModal
        isVisible={controller.isImportMoreModalVisible}
        config={MEDIA_IMPORT_MORE_CONFIG}
        onClose={() => controller.setImportMoreModalVisible(false)}
        onFilePress={controller.onSelectFromFile}
        onAlbumPress={controller.didPickButtonClicked}
        onWifiFilePick={(uri, name) => controller.onDocumentPickForVideo({ uri, name })}
      />
      <MediaPicker
        visible={controller.isMediaPickerVisible}
        assetType="Videos"
        selectionMode="single"
        onClose={() => controller.setMediaPickerVisible(false)}
        onSelect={controller.onMediaPickerSelect}
      />
    </>
  );
});

const styles = StyleSheet.create({
  empty: { gap: spacing.$16 },
  buttons: { flexDirection: 'row', gap: spacing.$8, height: 48 },
  tile: { width: 64 },
  more: { width: 20, height: 20 },
  pick: { flex: 1 },
});
