/*
 * Lets the user turn a video by quarter turns and exports it that way. One count of clockwise
 * quarter turns drives everything: it rotates the picture in the player, tells the preview whether
 * the video lies on its side and picks the job. While the count is 0, the export call carries a
 * message asking to rotate first.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components';
import { radius, spacing } from '@/theme';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { rotateJob } from './rotateJob';

/**
 * `by` counts clockwise quarter turns, so a left turn is 3. Starting from 0, four left turns give
 * 3, 2, 1 and 0 again.
 */
const BUTTONS = [
  { text: '向左旋转', icon: 'rotate_left', by: 3 },
  { text: '向右旋转', icon: 'rotate_right', by: 1 },
] as const;

export const VideoRotateScreen = videoToolScreen({}, ({ tool }) => {
  const [quarters, setQuarters] = useState(0);
  function turn(by: number) {
    const next = (quarters + by) % 4;
    setQuarters(next);
    // Uses `next`, because `quarters` keeps its old value until the next render.
    tool.preview.setSideways(next % 2 === 1);
  }
  return (
    <VideoToolFrame
      tool={tool}
      title="视频旋转"
      exportTitle="视频旋转中"
      onExport={() => tool.export(rotateJob(quarters), quarters ? undefined : '请先旋转视频')}
      player={{ pictureStyle: { transform: [{ rotate: `${quarters * 90}deg` }] } }}
      panelHeight={76}
    >
      <View style={styles.row}>
        {BUTTONS.map(({ text, icon, by }) => (
          <Button
            key={icon}
            type="info"
            text={text}
            textProps={{ size: '14' }}
            iconProps={{ icon, size: 18 }}
            radius={radius.$10}
            style={styles.button}
            onPress={() => turn(by)}
          />
        ))}
      </View>
    </VideoToolFrame>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.$12, padding: spacing.$16 },
  button: { flex: 1, height: 44 },
});
