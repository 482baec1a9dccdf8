/*
 * Shows the mind map of a text either as a drawn picture or as the outline behind it, and offers
 * buttons that fit the chosen mode. The run from useAiToolRun delivers the outline, first piece by
 * piece and then as a result. While it is busy, only the outline is visible. Once it is idle, the
 * user can switch to MindMapViewer, whose handle makes the screenshot for saving and sharing.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Card } from '@/components';
import { saveToAlbum, shareFile, unlink } from '@/media';
import { hideLoading, showLoading, showToast } from '@/services/overlays';
import { quietly } from '@/services/quietly';
import { errorMessage } from '@/services/request';
import { $styles, colors, radius, spacing } from '@/theme';
import { AiToolView, GrowingScrollView, textActions, useAiToolRun } from '../run/AiToolView';
import { GrowingText, readText } from '../run/GrowingText';
import { type MindMapHandle, MindMapViewer } from './MindMapViewer';

const SHARE_TITLE = '分享思维导图';

/**
 * Failures of the capture and of the saving both end in the same error toast, so callers need not
 * handle a rejection.
 */
async function savePicture(viewer: MindMapHandle): Promise<void> {
  showLoading({ text: '正在保存...' });
  try {
    const path = await viewer.capture();
    // Removes the screenshot whether or not the album accepted it. A failed save still reaches the
    // catch below, because finally() passes the rejection on.
    await saveToAlbum({ path }).finally(() => quietly(unlink(path)));
    showToast('保存成功', { type: 'success' });
  } catch (error) {
    showToast(errorMessage(error, '保存失败'), { type: 'error' });
  } finally {
    // Runs after success and failure alike. Otherwise the loading overlay would stay on the screen
    // after an error.
    hideLoading();
  }
}

/**
 * The capture happens inside the try block, because it rejects while the page of the map is still
 * loading.
 */
async function sharePicture(viewer: MindMapHandle): Promise<void> {
  try {
    await shareFile({ title: SHARE_TITLE, filePath: await viewer.capture() });
  } catch (error) {
    showToast(errorMessage(error, '分享失败'), { type: 'error' });
  }
}

interface ModeProps {
  text: string;
  isChosen: boolean;
  disabled?: boolean;
  onPress(): void;
}

/**
 * Takes isChosen out of the props, so that the rest can be passed to Button as they are.
 */
const Mode = ({ isChosen, ...button }: ModeProps) => (
  <Button
    {...button}
    type={isChosen ? 'default' : 'text'}
    textProps={{ size: '12', style: !isChosen && styles.light }}
    radius={radius.$12}
    style={styles.mode}
  />
);

export const ContentMindMap = observer(() => {
  const run = useAiToolRun({ type: 'mindmap', read: readText });
  // start() clears the result, so the new outline replaces the old one as soon as a generation
  // begins.
  const text = run.result ?? run.streamed;
  const [wantsPicture, setWantsPicture] = useState(false);
  // Hides the picture in the same render in which the run becomes busy, without waiting for the
  // effect below.
  const showsPicture = wantsPicture && !run.isBusy;
  const viewer = useRef<MindMapHandle>(null);

  // Forgets the choice when a generation starts. Otherwise the view would jump back to the picture
  // as soon as the run is idle again.
  useEffect(() => {
    if (run.isBusy) setWantsPicture(false);
  }, [run.isBusy]);

  const actions = showsPicture
    ? {
        // The ref is null until the viewer is mounted, and a press does nothing then.
        share: () => viewer.current && sharePicture(viewer.current),
        mainText: '保存图片',
        main: () => viewer.current && savePicture(viewer.current),
      }
    : textActions(SHARE_TITLE, '复制文字', text);

  return (
    <AiToolView toolKey="mind_map" run={run} actions={actions}>
      <Card isFlush style={$styles.flex1}>
        {showsPicture ? (
          <MindMapViewer ref={viewer} markdown={text} />
        ) : (
          <GrowingScrollView contentContainerStyle={styles.content}>
            <GrowingText text={text} style={styles.outline} />
          </GrowingScrollView>
        )}
        <View style={styles.modes}>
          <Mode
            text="图片"
            isChosen={showsPicture}
            disabled={run.isBusy}
            onPress={() => setWantsPicture(true)}
          />
          <Mode text="代码" isChosen={!showsPicture} onPress={() => setWantsPicture(false)} />
        </View>
      </Card>
    </AiToolView>
  );
});

const styles = StyleSheet.create({
  content: { padding: spacing.$14, paddingTop: 44 },
  outline: { lineHeight: 28, color: colors.text },
  modes: {
    position: 'absolute',
    top: spacing.$10,
    right: spacing.$10,
    flexDirection: 'row',
    padding: spacing.$2,
    borderRadius: radius.$14,
    backgroundColor: colors.scrim,
  },
  mode: { height: 24, paddingHorizontal: spacing.$10 },
  light: { color: colors.white },
});
