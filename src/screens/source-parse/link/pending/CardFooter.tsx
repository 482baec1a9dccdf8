/*
 * Renders the row of actions under a work's card once its extraction has ended. The `success` flag
 * picks between the five copy and save actions and the shared failure actions; the handlers come
 * from the caller and are spread unchanged into the failure branch. The copy handlers run directly
 * on press, while the three downloads pass through `fly` first.
 */
import type { GestureResponderEvent } from 'react-native';
import {
  FailureActions,
  type FailureActionsProps,
  ResultAction,
  ResultActions,
} from '../../frame/ResultActions';
import { afterDownloadAnimation, pointOf } from '../../saving/saveFromTap';

export interface CardActions extends FailureActionsProps {
  onLink: () => void;
  onText: () => void;
  onPoster: () => void;
  onAudio: () => void;
  onVideo: () => void;
}

export const CARD_GROUND = '#F7F9FC';

interface Props extends CardActions {
  success: boolean;
  /**
   * A missing or empty label leaves the plain save text; "1080P" gives "保存视频 (1080P)".
   */
  saveVideoQualityLabel?: string;
}

/** Actions for a work whose extraction has ended. */
export function CardFooter({ success, saveVideoQualityLabel: quality, ...on }: Props) {
  // Wraps a download handler so that the press point is read from the event and handed, with the
  // handler, to the download animation.
  const fly = (run: () => void) => (event: GestureResponderEvent) =>
    afterDownloadAnimation(pointOf(event), run);
  return (
    <ResultActions ground={CARD_GROUND}>
      {success ? (
        <>
          <ResultAction icon="link_2" text="链接" enableHaptics onPress={on.onLink} />
          <ResultAction icon="copy_3" text="文案" enableHaptics onPress={on.onText} />
          <ResultAction
            icon="image_download_2"
            text="封面"
            enableHaptics
            onPress={fly(on.onPoster)}
          />
          <ResultAction icon="audio_download" text="音频" enableHaptics onPress={fly(on.onAudio)} />
          <ResultAction
            icon="download_1"
            text={quality ? `保存视频 (${quality})` : '保存视频'}
            isMain
            enableHaptics
            onPress={fly(on.onVideo)}
          />
        </>
      ) : (
        <FailureActions {...on} />
      )}
    </ResultActions>
  );
}
