/*
 * Offers the buttons to copy an audio link and to save the sound to a file or the album. The two
 * save buttons differ in the options builder they pass to onSave; the builder isn't called here,
 * so the caller supplies the source and the title.
 */
import type { GestureResponderEvent } from 'react-native';
import type { DownloadTaskOptions } from '@/screens/download';
import type { SourceItem } from '../../model/parseResult';
import { audioToAlbumOptions, audioToFileOptions } from '../../saving/downloadOptions';
import { ActionButton, ActionRow } from '../components/actions';

export const DEFAULT_AUDIO_TITLE = '音频下载';

/** Some audio items only have a video, whose sound is used. */
export const audioLinkOf = ({ audio_url, video_url }: SourceItem): string | undefined =>
  audio_url || video_url;

/**
 * May return undefined, so a caller has to handle a source without options.
 */
export type AudioOptions = (source: SourceItem, title: string) => DownloadTaskOptions | undefined;

interface Props {
  onCopy(): void;
  onSave(event: GestureResponderEvent, optionsOf: AudioOptions): void;
}

/**
 * The flex values split the row's free width 106 : 106 : 127, which makes the album button the
 * widest.
 */
export const AudioActions = ({ onCopy, onSave }: Props) => (
  <ActionRow>
    <ActionButton flex={106} text="复制链接" enableHaptics onPress={onCopy} />
    <ActionButton
      flex={106}
      text="保存到文件"
      enableHaptics
      onPress={(event) => onSave(event, audioToFileOptions)}
    />
    <ActionButton
      flex={127}
      type="primary-linear-gradient"
      text="保存到相册"
      enableHaptics
      onPress={(event) => onSave(event, audioToAlbumOptions)}
    />
  </ActionRow>
);
