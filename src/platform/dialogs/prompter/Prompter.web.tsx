/*
 * Fills the screen with a rolling caption, over the front camera's preview or on a black ground.
 * `hasCamera` selects the name, the layout and the initial font size. The exit key and the frame's
 * back handling share one `close`, which answers 'closed'.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CameraPreview } from '../../views/CameraPreview.web';
import { ink, look } from '../look.web';
import { Frame } from '../parts.web';
import type { Shown } from '../shownDialog.web';
import { Key, RollingText } from './RollingText.web';

/** The teleprompter's board. With the camera, the text stays near the lens at the top. */
export function Prompter({ data: { caption, hasCamera }, answer }: Shown<'prompter'>) {
  // Names the dialog for screen readers and also fills the bar when the caption has no title.
  const name = hasCamera ? '拍摄提词' : '提词板';
  const close = () => answer('closed');
  return (
    <Frame kind="full" title={name} close={close}>
      <View style={[look.cover, styles.ground]}>
        {hasCamera && <CameraPreview facing="front" style={look.cover} />}
        <View style={hasCamera ? styles.overCamera : styles.board}>
          <View style={styles.bar}>
            <Text numberOfLines={1} style={styles.title}>
              {caption.title || name}
            </Text>
            <Key text="退出" onPress={close} />
          </View>
          <RollingText content={caption.content} fontSize={hasCamera ? 28 : 40} />
        </View>
      </View>
    </Frame>
  );
}

/**
 * Over the camera, the half-transparent panel takes 45% of the height, so the rest of the preview
 * stays uncovered.
 */
const styles = StyleSheet.create({
  ground: { backgroundColor: '#000' },
  board: { flex: 1, paddingBottom: 12 },
  overCamera: { height: '45%', backgroundColor: 'rgba(0,0,0,0.5)' },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 10, paddingLeft: 18 },
  title: { flex: 1, fontSize: 15, color: ink.white },
});
