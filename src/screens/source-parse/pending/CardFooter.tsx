/*
 * Draws the row of buttons below a work. `success` selects between the buttons for copying and
 * saving and those for reporting, support and another try. The component keeps no state: each
 * press ends in one of the `CardActions` that the card passes in.
 */
import type { GestureResponderEvent } from 'react-native';
import { StyleSheet } from 'react-native';
import { Button } from '@/components';
import { radius, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { SourceParseResultFooterScroll } from '../results';
import { afterFlight, pointOf } from '../saveFromTap';

/**
 * The first three are used after a failure, the others after a success.
 */
export interface CardActions {
  onReport: () => void;
  onKf: () => void;
  onRedo: () => void;
  onLink: () => void;
  onText: () => void;
  onPoster: () => void;
  onAudio: () => void;
  onVideo: () => void;
}

interface ActionProps {
  icon: IconKey;
  text: string;
  isMain?: boolean;
  enableHaptics?: boolean;
  onPress: (event: GestureResponderEvent) => void;
}

/**
 * `isMain` changes only the button's type. The remaining props, including the text and the press
 * handler, go to `Button` unchanged.
 */
const Action = ({ icon, isMain = false, ...rest }: ActionProps) => (
  <Button
    {...rest}
    type={isMain ? 'secondary' : 'assistant'}
    iconProps={{ icon, size: 14 }}
    textProps={{ size: '12', weight: '500' }}
    radius={radius.$8}
    style={styles.button}
  />
);

/**
 * With the label "1080P" the main button reads "保存视频 (1080P)"; without one, or with an empty one,
 * just "保存视频".
 */
interface Props extends CardActions {
  success: boolean;
  saveVideoQualityLabel?: string;
}

/** What can be done with a work whose extraction has ended. */
export function Footer({ success, saveVideoQualityLabel: quality, ...on }: Props) {
  // For the buttons that save a file. The point is taken from the event at the time of the press,
  // while the action is handed to `afterFlight` without being called here.
  const fly = (run: () => void) => (event: GestureResponderEvent) =>
    afterFlight(pointOf(event), run);
  return (
    <SourceParseResultFooterScroll contentContainerStyle={styles.row}>
      {success ? (
        <>
          <Action icon="link_2" text="链接" enableHaptics onPress={on.onLink} />
          <Action icon="copy_3" text="文案" enableHaptics onPress={on.onText} />
          <Action icon="image_download_2" text="封面" enableHaptics onPress={fly(on.onPoster)} />
          <Action icon="audio_download" text="音频" enableHaptics onPress={fly(on.onAudio)} />
          <Action
            icon="download_1"
            text={quality ? `保存视频 (${quality})` : '保存视频'}
            isMain
            enableHaptics
            onPress={fly(on.onVideo)}
          />
        </>
      ) : (
        <>
          <Action icon="list_2" text="上报链接" onPress={on.onReport} />
          <Action icon="kf_1" text="联系客服" onPress={on.onKf} />
          <Action icon="refresh_blue" text="重新提取" isMain onPress={on.onRedo} />
        </>
      )}
    </SourceParseResultFooterScroll>
  );
}

/**
 * `flexGrow` stretches a short row to the full width, so that its buttons sit at the right end. A
 * longer row can still outgrow the screen and scroll.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 1, justifyContent: 'flex-end', gap: spacing.$8 },
  button: { height: 30, paddingHorizontal: spacing.$10 },
});
