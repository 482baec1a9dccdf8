/*
 * Plays one video and offers its link and download in the quality the user has chosen. The chosen
 * quality comes from a single hook, and the player, the copied link, the task state and the
 * download options all derive from it. Confirming the quality dialog changes the index in that
 * hook, and the next render switches all of them together. The component has to be an observer
 * because its hooks read stores during render.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { VideoPlayer } from '@/media/player';
import { radius, spacing } from '@/theme';
import type { NoticeTip, SourceItem } from '../../model/parseResult';
import { copyLinks } from '../../saving/copySources';
import { reportSaveFailure } from '../../saving/saveFromTap';
import { ActionButton, ActionRow } from '../components/actions';
import { mediumStyle, SingleLayout } from '../components/layouts';
import { Md5Button } from '../components/Md5Button';
import { buildFastImageSource } from '../components/pictureSource';
import { TaskDownloadButton } from '../components/TaskDownloadButton';
import { useSavedTask } from '../components/useSavedTask';
import { FpsSettingModal } from '../quality/FpsSettingModal';
import { SourceContentVideoFpsSettingButton } from '../quality/SourceContentVideoFpsSettingButton';
import { useChosenVideo } from './useChosenVideo';
import { useFirstAutoplay } from './useFirstAutoplay';

/**
 * Also names the downloads of the view for several videos.
 */
export const DEFAULT_VIDEO_TITLE = '视频下载';

interface Props {
  data: SourceItem;
  sourceTitle?: string;
  noticeTip?: NoticeTip;
  mergeableAudioUri?: string;
}

export const SourceContentVideoSingle = observer((props: Props) => {
  const { data, sourceTitle, noticeTip, mergeableAudioUri } = props;
  // The empty default lets the length check below work for a video without a list of qualities.
  const { cover_url, headers, video_fps_list: fpsList = [] } = data;
  // The sound is passed without headers, so those for requesting it are derived from the headers
  // of the video.
  const video = useChosenVideo(data, { uri: mergeableAudioUri });
  // The address falls back from the quality to the video itself and then to an empty string. In
  // that last case copying and saving do nothing.
  const { uri, fps } = video;
  // Looked up by the address of the chosen quality, so the download button follows when the
  // quality changes.
  const { task, save } = useSavedTask(uri);
  const autoplay = useFirstAutoplay();
  // Can become true only through the quality button, which needs a chosen quality and thus a list
  // that isn't empty. The dialog is therefore mounted whenever this is set.
  const [isChoosing, setChoosing] = useState(false);

  // Used by both the player and the download button, so both save the same quality under the same
  // title.
  const saveVideo = () => {
    // An empty title also gets the default, which ?? would not do.
    if (uri) save(video.optionsFor(sourceTitle || DEFAULT_VIDEO_TITLE)).catch(reportSaveFailure);
  };
  return (
    <SingleLayout
      medium={
        <VideoPlayer
          {...autoplay}
          source={{ uri, headers }}
          poster={buildFastImageSource({ uri: cover_url, headers })}
          companionAudioSource={video.companion}
          onSaveToAlbum={saveVideo}
          style={mediumStyle}
        />
      }
      noticeTip={noticeTip}
    >
      {fps && (
        <View style={styles.quality}>
          <SourceContentVideoFpsSettingButton
            selectedFps={fps}
            mergeableAudioUri={mergeableAudioUri}
            onPress={() => setChoosing(true)}
          />
        </View>
      )}
      <ActionRow>
        <Md5Button />
        <ActionButton
          flex={106}
          text="复制链接"
          enableHaptics
          onPress={() => uri && copyLinks([uri])}
        />
        <TaskDownloadButton
          task={task}
          radius={radius.$12}
          targetLabelSuffix={video.labelSuffix}
          onPress={saveVideo}
          style={styles.save}
        />
      </ActionRow>
      {fpsList.length > 0 && (
        <FpsSettingModal
          isVisible={isChoosing}
          selected={video.index}
          fpsList={fpsList}
          mergeableAudioUri={mergeableAudioUri}
          onConfirmPress={video.setIndex}
          onClose={() => setChoosing(false)}
        />
      )}
    </SingleLayout>
  );
});

const styles = StyleSheet.create({
  quality: { marginHorizontal: spacing.page },
  save: { flex: 151 },
});
