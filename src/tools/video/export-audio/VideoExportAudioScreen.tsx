import { StyleSheet } from 'react-native';
import { Text } from '@/components';
import { getAndroidPublicDownloadDescription } from '@/media';
import { colors, spacing } from '@/theme';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { audioJob } from './audioJob';

/** Saves the sound of a video as an MP3 file. */
export const VideoExportAudioScreen = videoToolScreen({}, ({ tool }) => (
  <VideoToolFrame
    tool={tool}
    title="提取音频"
    exportTitle="音频提取中"
    onExport={() => tool.export(audioJob)}
    panelHeight={49}
  >
    <Text text={getAndroidPublicDownloadDescription('audio')} size="13" style={styles.place} />
  </VideoToolFrame>
));

const styles = StyleSheet.create({
  place: { padding: spacing.$16, color: colors.textDim, textAlign: 'center' },
});
