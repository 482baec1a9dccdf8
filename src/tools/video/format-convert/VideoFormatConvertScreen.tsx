/*
 * Lets the user pick a container format and exports the video with convertJob. The segments and
 * the export read the same VIDEO_FORMATS array, so a format added there appears here without
 * further changes.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SegmentedControl, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { convertJob, VIDEO_FORMATS } from './convertJob';

/** Converts a video to another format. */
export const VideoFormatConvertScreen = videoToolScreen({}, ({ tool }) => {
  // Position in VIDEO_FORMATS, not the name: 0 is MP4 and 2 is MKV. It stays in range because the
  // control shows that same array.
  const [format, setFormat] = useState(0);
  return (
    <VideoToolFrame
      tool={tool}
      title="格式转换"
      exportTitle="格式转换中"
      onExport={() => tool.export(convertJob(VIDEO_FORMATS[format]!))}
      panelHeight={72}
    >
      <SegmentedControl
        values={VIDEO_FORMATS}
        selectedIndex={format}
        onChange={setFormat}
        renderItem={({ item, index }) => (
          <Text
            text={item}
            size="14"
            weight="500"
            style={{ color: index === format ? colors.tint : colors.textDim }}
          />
        )}
        style={styles.formats}
      />
    </VideoToolFrame>
  );
});

const styles = StyleSheet.create({
  formats: { height: 40, margin: spacing.$16 },
});
