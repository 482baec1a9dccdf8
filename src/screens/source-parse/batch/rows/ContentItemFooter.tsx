import type { GestureResponderEvent } from 'react-native';
import { StyleSheet } from 'react-native';
import type { SourceParseInfo } from '../../model/parseResult';
import {
  getAudioSourceList,
  getFirstTextSource,
  getImageSourceList,
  getVideoSourceList,
} from '../../model/sources';
import { SourceParseResultFooterScroll } from '../../results';
import { ContentItemButton } from './ContentItemButton';

export type Press = (event: GestureResponderEvent) => void;

export interface ContentItemActions {
  onLink: Press;
  onText: Press;
  onPoster: Press;
  onAudio: Press;
  onVideo: Press;
  onAlbum: Press;
  onReport: Press;
  onKf: Press;
  onRedo: Press;
}

interface Props extends ContentItemActions {
  data: SourceParseInfo;
  /** Name of the chosen quality. */
  quality?: string;
}

function SuccessButtons({ data, quality, ...actions }: Props) {
  const hasVideo = getVideoSourceList(data).length > 0;
  const hasAudio = getAudioSourceList(data).length > 0;
  const images = getImageSourceList(data).length;
  const video = quality ? `保存视频 (${quality})` : '保存视频';
  return (
    <>
      <ContentItemButton text="链接" icon="link_2" enableHaptics onPress={actions.onLink} />
      {!!getFirstTextSource(data)?.text && (
        <ContentItemButton text="文案" icon="copy_3" enableHaptics onPress={actions.onText} />
      )}
      {images > 0 && (
        <ContentItemButton
          text="封面"
          icon="image_download_2"
          enableHaptics
          onPress={actions.onPoster}
        />
      )}
      {hasAudio && (
        <ContentItemButton
          text="音频"
          icon="audio_download"
          enableHaptics
          onPress={actions.onAudio}
        />
      )}
      {images > 1 && <MainButton text="保存图集" onPress={actions.onAlbum} />}
      {hasAudio && !hasVideo && <MainButton text="保存音频" onPress={actions.onAudio} />}
      {hasVideo && <MainButton text={video} onPress={actions.onVideo} />}
    </>
  );
}

const MainButton = (props: { text: string; onPress: Press }) => (
  <ContentItemButton {...props} icon="download_1" isMain enableHaptics />
);

const FailureButtons = ({ onReport, onKf, onRedo }: Props) => (
  <>
    <ContentItemButton text="上报链接" icon="list_2" onPress={onReport} />
    <ContentItemButton text="联系客服" icon="kf_1" onPress={onKf} />
    <ContentItemButton text="重新提取" icon="refresh_blue" isMain onPress={onRedo} />
  </>
);

export const ContentItemFooter = (props: Props) => (
  <SourceParseResultFooterScroll style={styles.strip} contentContainerStyle={styles.buttons}>
    {props.data.status ? <SuccessButtons {...props} /> : <FailureButtons {...props} />}
  </SourceParseResultFooterScroll>
);

const styles = StyleSheet.create({
  strip: { width: '100%' },
  buttons: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 4,
  },
});
