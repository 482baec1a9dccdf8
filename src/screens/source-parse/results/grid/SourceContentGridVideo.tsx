/*
 * Plays a video and offers its quality choice, link and download in one card. `useChosenVideo`
 * holds the chosen quality and supplies the URL, companion sound, label and download options, so
 * playing, copying and saving follow the same choice. The quality dialog changes that choice
 * through `setIndex`. A new URL also resets the save button, because `useSavedTask` depends on it.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Switch, Text } from '@/components';
import { VideoPlayer } from '@/media/player';
import { DownloadSettingsStore } from '@/screens/download';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { colors, radius, scale, spacing } from '@/theme';
import type { NoticeTip, SourceItem } from '../../model/parseResult';
import { copyLinks } from '../../saving/copySources';
import { reportSaveFailure } from '../../saving/saveFromTap';
import { switchAutoMd5 } from '../components/Md5Button';
import { buildFastImageSource } from '../components/pictureSource';
import { TaskDownloadButton } from '../components/TaskDownloadButton';
import { useSavedTask } from '../components/useSavedTask';
import { Warning } from '../components/Warning';
import { FpsSettingModal } from '../quality/FpsSettingModal';
import { SourceContentVideoFpsSettingButton } from '../quality/SourceContentVideoFpsSettingButton';
import { useChosenVideo } from '../video/useChosenVideo';
import { useFirstAutoplay } from '../video/useFirstAutoplay';
import { CardActions, GridCard, OutlinedLargeCardButton } from './GridCard';

/**
 * Reads the setting inside its own observer, so the switch stays current without the card having
 * to read it.
 */
const Header = observer(() => (
  <View style={styles.header}>
    <Text text="视频下载" size="16" weight="500" style={styles.title} />
    <Text text="修改MD5" size="14" style={styles.dim} />
    <Switch
      size="small"
      value={DownloadSettingsStore.shared().autoMd5}
      accessibilityLabel="修改MD5"
      onValueChange={switchAutoMd5}
    />
  </View>
));

interface Props {
  data: SourceItem;
  /** The sound of the result, for qualities without one. */
  audioData?: SourceItem;
  sourceTitle: string;
  /**
   * Shown between the player and the quality button.
   */
  noticeTip?: NoticeTip;
}

/** A video with all its actions. */
export const SourceContentGridVideo = observer((props: Props) => {
  const { data, audioData, sourceTitle, noticeTip } = props;
  // Without a list of qualities the default is empty, and the dialog is not rendered.
  const { cover_url, headers, video_fps_list: fpsList = [] } = data;
  // Also given to the quality button and the dialog as the sound that can be merged.
  const audioUri = audioData?.audio_url;
  // The sound brings its own headers, separate from those of the video.
  const video = useChosenVideo(data, { uri: audioUri, headers: audioData?.headers });
  // Must follow the choice of the video, whose URL it watches. If the quality changes while a task
  // is still being created, that download is not shown on the button, which by then stands for
  // another URL.
  const { task, save } = useSavedTask(video.uri);
  const autoplay = useFirstAutoplay();
  // Kept in the card because the button opens the dialog and the dialog closes itself through
  // `onClose`.
  const [isChoosing, setChoosing] = useState(false);

  function copyLink() {
    UmengHelper.onEvent(UmengEventId.EventClickCopyUrl, { media_kind: 'video' });
    // Copies the link of the chosen quality, not of the whole list.
    copyLinks([video.uri], { isRemembered: false });
  }

  function saveVideo() {
    UmengHelper.onEvent(UmengEventId.EventAddedDownloadPage, { media_kind: 'video' });
    // `save` is asynchronous and the press handler does not wait for it, so a failure has to be
    // caught here or it would end as an unhandled rejection.
    save(video.optionsFor(sourceTitle)).catch(reportSaveFailure);
  }

  // The button for the quality depends on `video.fps`, the dialog on a non-empty list. The dialog
  // stays mounted while closed and is shown through `isVisible`. The item's headers go to both the
  // player and the poster.
  return (
    <GridCard>
      <Header />
      <VideoPlayer
        {...autoplay}
        source={{ uri: video.uri, headers }}
        poster={buildFastImageSource({ uri: cover_url, headers })}
        companionAudioSource={video.companion}
        style={styles.player}
      />
      <Warning noticeTip={noticeTip} style={styles.below} />
      {video.fps && (
        <SourceContentVideoFpsSettingButton
          selectedFps={video.fps}
          mergeableAudioUri={audioUri}
          onPress={() => setChoosing(true)}
        />
      )}
      <CardActions>
        <OutlinedLargeCardButton flex={106} text="复制链接" enableHaptics onPress={copyLink} />
        <TaskDownloadButton
          task={task}
          radius={radius.$12}
          targetLabelSuffix={video.labelSuffix}
          style={styles.save}
          onPress={saveVideo}
        />
      </CardActions>
      {fpsList.length > 0 && (
        <FpsSettingModal
          isVisible={isChoosing}
          selected={video.index}
          fpsList={fpsList}
          mergeableAudioUri={audioUri}
          onConfirmPress={video.setIndex}
          onClose={() => setChoosing(false)}
        />
      )}
    </GridCard>
  );
});

/**
 * The save button's 213 against the copy button's 106 gives it about two thirds of the row.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  title: { flex: 1 },
  dim: { color: colors.textDim },
  player: {
    width: '100%',
    height: 240 * scale,
    overflow: 'hidden',
    marginTop: spacing.$10,
    borderRadius: radius.$12,
    backgroundColor: colors.videoBackground,
  },
  below: { marginTop: spacing.$8 },
  save: { flex: 213 },
});
