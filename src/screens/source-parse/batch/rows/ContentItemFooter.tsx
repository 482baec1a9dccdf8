/*
 * Chooses the buttons below a result card. A successful result gets buttons according to the media
 * it contains, and any other result gets the failure actions. Both receive the same props, so the
 * parent supplies one full set of callbacks whichever branch is drawn.
 */
import type { GestureResponderEvent } from 'react-native';
import {
  FailureActions,
  type FailureActionsProps,
  ResultAction,
  ResultActions,
} from '../../frame/ResultActions';
import type { SourceParseInfo } from '../../model/parseResult';
import {
  getAudioSourceList,
  getFirstTextSource,
  getImageSourceList,
  getVideoSourceList,
} from '../../model/sources';

export type Press = (event: GestureResponderEvent) => void;

export interface ContentItemActions extends FailureActionsProps {
  onLink: Press;
  onText: Press;
  onPoster: Press;
  onAudio: Press;
  onVideo: Press;
  onAlbum: Press;
}

interface Props extends ContentItemActions {
  data: SourceParseInfo;
  /** Name of the chosen quality. */
  quality?: string;
}

function SuccessButtons({ data, quality, ...actions }: Props) {
  // Audio becomes the main button only if there is no video. With both, it keeps its small button
  // and the video takes the main place.
  const hasVideo = getVideoSourceList(data).length > 0;
  const hasAudio = getAudioSourceList(data).length > 0;
  // One picture offers just the cover button, while three offer the cover and the album button, as
  // an album needs at least two.
  const images = getImageSourceList(data).length;
  // With the quality "1080P" the label reads "保存视频 (1080P)"; an empty or missing quality leaves
  // out the brackets.
  const video = quality ? `保存视频 (${quality})` : '保存视频';
  return (
    <>
      <ResultAction text="链接" icon="link_2" enableHaptics onPress={actions.onLink} />
      {!!getFirstTextSource(data)?.text && (
        <ResultAction text="文案" icon="copy_3" enableHaptics onPress={actions.onText} />
      )}
      {images > 0 && (
        <ResultAction
          text="封面"
          icon="image_download_2"
          enableHaptics
          onPress={actions.onPoster}
        />
      )}
      {hasAudio && (
        <ResultAction text="音频" icon="audio_download" enableHaptics onPress={actions.onAudio} />
      )}
      {images > 1 && <MainButton text="保存图集" onPress={actions.onAlbum} />}
      {hasAudio && !hasVideo && <MainButton text="保存音频" onPress={actions.onAudio} />}
      {hasVideo && <MainButton text={video} onPress={actions.onVideo} />}
    </>
  );
}

const MainButton = (props: { text: string; onPress: Press }) => (
  <ResultAction {...props} icon="download_1" isMain enableHaptics />
);

export const ContentItemFooter = (props: Props) => (
  <ResultActions>
    {props.data.status ? <SuccessButtons {...props} /> : <FailureActions {...props} />}
  </ResultActions>
);
