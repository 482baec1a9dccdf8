/*
 * Shows a single sound with its player above the copy and save actions. The link is worked out
 * once and used for both playing and copying, while saving builds its options from the whole item.
 * No `autoPlay` is passed on to the player.
 */
import { IMG_POSTER_DEFAULT_AUDIO_POSTER } from '@/theme/pictures';
import type { NoticeTip, SourceItem } from '../../model/parseResult';
import { copyLinks } from '../../saving/copySources';
import { mediumStyle, SingleLayout } from '../components/layouts';
import { saveMedia } from '../components/saveMedia';
import { AudioActions, audioLinkOf, DEFAULT_AUDIO_TITLE } from './AudioActions';
import { AudioPlayer } from './AudioPlayer';

interface Props {
  data: SourceItem;
  sourceTitle?: string;
  hideDownloadAddAnim: boolean;
  noticeTip?: NoticeTip;
}

export function SourceContentAudioSingle(props: Props) {
  const { data, sourceTitle, hideDownloadAddAnim, noticeTip } = props;
  // May be undefined. The player then gets an empty URI and shows its error layer instead of
  // loading.
  const uri = audioLinkOf(data);
  return (
    <SingleLayout
      medium={
        <AudioPlayer
          source={{ uri: uri ?? '', headers: data.headers }}
          poster={IMG_POSTER_DEFAULT_AUDIO_POSTER}
          style={mediumStyle}
        />
      }
      noticeTip={noticeTip}
    >
      <AudioActions
        onCopy={() => copyLinks([uri])}
        onSave={(event, optionsOf) =>
          saveMedia({ event, hideDownloadAddAnim }, [
            optionsOf(data, sourceTitle || DEFAULT_AUDIO_TITLE),
          ])
        }
      />
    </SingleLayout>
  );
}
