/*
 * Lays out the actions for a dubbing task as a grid of icon buttons, four to a row. All but one
 * call the preview controller; deleting is left to the parent component through `onDelete`. The
 * handlers are passed without a wrapper, which works because the controller defines them as arrow
 * function fields.
 */
import { StyleSheet, View } from 'react-native';
import { Button, Grid, Icon, type IconProps } from '@/components';
import { colors } from '@/theme';
import { scaled, scaledFont } from '../components/pageScale';
import type { DubbingPreviewController } from './DubbingPreviewController';

interface ToolProps {
  text: string;
  icon: IconProps['icon'];
  /**
   * Applies to the text only, not to the icon.
   */
  color?: string;
  onPress(): void;
}

/**
 * `button` holds the text and `onPress`; it is spread first, so the fixed props below take
 * precedence.
 */
const Tool = ({ icon, color = colors.textSecondary, ...button }: ToolProps) => (
  <Button
    {...button}
    type="text"
    vertical
    LeftActionComponent={
      <View style={styles.tile}>
        <Icon icon={icon} size={scaled(24)} />
      </View>
    }
    textProps={{ style: [scaledFont(12), { color }] }}
  />
);

export const ContentTool = ({
  controller,
  onDelete,
}: {
  controller: DubbingPreviewController;
  onDelete(): void;
}) => (
  <Grid columns={4} gap={{ x: 0, y: scaled(16) }}>
    <Tool text="分享音频文件" icon="mp3_1" onPress={controller.didShareAudioFileButtonClicked} />
    <Tool text="复制音频链接" icon="link_5" onPress={controller.didCopyAudioLinkButtonClicked} />
    <Tool text="音频剪裁" icon="cut_1" onPress={controller.didAudioClipButtonClicked} />
    <Tool text="下载字幕" icon="srt_2" onPress={controller.didDownloadSubtitleButtonClicked} />
    <Tool text="分享字幕" icon="srt_2" onPress={controller.didShareSubtitleButtonClicked} />
    <Tool text="删除记录" icon="delete_3" color={colors.error} onPress={onDelete} />
  </Grid>
);

const styles = StyleSheet.create({
  tile: {
    width: scaled(40),
    height: scaled(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaled(12),
    backgroundColor: colors.fill,
  },
});
