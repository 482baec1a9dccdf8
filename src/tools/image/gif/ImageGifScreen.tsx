/*
 * Screen for turning a list of pictures into a GIF, with a preview on top and the settings below.
 * One `ImageListTool` holds the pictures and their selection, and one `ImageGif` holds the
 * settings and the play timer; both are passed to every part. Playing, tapping a thumbnail and
 * seeking to the start all change the same selection, and the preview reacts by making another
 * picture visible.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { DeferredContainer, Text, useSafeAreaInsetsStyle } from '@/components';
import { colors, spacing } from '@/theme';
import { LimitsSlider } from '@/tools/common/controls/LimitsSlider';
import { controlStyles } from '@/tools/common/controls/look';
import { PlayControls } from '@/tools/common/controls/PlayControls';
import { ToolFrame } from '@/tools/common/frame/ToolFrame';
import { fitInside, hasSize, noSize } from '@/tools/common/geometry';
import { GifHeader } from '@/tools/common/gif/GifHeader';
import { GifInfo } from '@/tools/common/gif/GifInfo';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { ImageThumbnailList } from '@/tools/image/common/ImageThumbnailList';
import { ImageListTool } from '../common/ImageListTool';
import { GifHelpModal } from './GifHelpModal';
import { FRAME_INTERVAL, ImageGif } from './ImageGif';

type Props = { tool: ImageListTool; gif: ImageGif };

/** Shows each picture in the aspect ratio of the first one, like the GIF. */
const Preview = observer(({ tool: { pictures } }: Props) => {
  // Empty until the first layout event. `hasSize(frame)` below keeps the pictures out until there
  // is a frame to fit them into.
  const [stageSize, setStageSize] = useState(noSize);
  const { items, selected, isLoading } = pictures;
  // Based on the first picture, whose size `ImageGif.export` also passes on as `firstSize`. The
  // preview therefore changes its shape when another picture becomes the first.
  const frame = fitInside(stageSize, items[0]?.size ?? noSize);
  return (
    <View
      style={[controlStyles.stage, controlStyles.centered, styles.stage]}
      onLayout={(event) => setStageSize(event.nativeEvent.layout)}
    >
      {!selected && isLoading && <ActivityIndicator size="large" color={colors.white} />}
      {!selected && (
        <Text text={isLoading ? '加载中...' : '请选择图片'} size="14" style={styles.notice} />
      )}
      {hasSize(frame) && (
        <DeferredContainer>
          {/* Renders all pictures, because one that is loaded only when needed would flicker. */}
          {items.map(({ id, uri, size }) => (
            <Image
              key={id}
              source={{ uri }}
              style={[styles.picture, fitInside(frame, size), id !== selected?.id && styles.hidden]}
            />
          ))}
        </DeferredContainer>
      )}
    </View>
  );
});

/**
 * The index starts at 0 and the shown position at 1, so the third of five pictures reads "3/5张".
 * Five pictures at 0.5 seconds give a length of "2.50s". Playing needs two pictures, the same
 * minimum that the export asks for.
 */
const GifPlayControls = observer(({ tool: { pictures }, gif }: Props) => (
  <PlayControls
    paused={!gif.isPlaying}
    position={`${pictures.selectedIndex + 1}/${pictures.items.length}张`}
    length={`${gif.duration.toFixed(2)}s`}
    disabled={pictures.items.length < 2}
    onPlayPause={gif.isPlaying ? gif.pause : gif.play}
    onSeekToStart={() => pictures.select(0)}
  />
));

/**
 * With an empty list, just the thumbnail strip with its button for adding pictures remains, since
 * the play controls, the figures and the slider have nothing to refer to.
 */
const Settings = observer(({ tool, gif }: Props) => {
  // Kept here rather than in `ImageGif`, because it concerns nothing but this panel.
  const [isHelpShown, showHelp] = useState(false);
  const count = tool.pictures.items.length;
  // Rounded for display, because steps of 0.1 aren't exact in floating point: 0.1 + 0.2 would read
  // 0.30000000000000004.
  const intervalText = `${gif.frameInterval.toFixed(1)}秒`;
  return (
    <View style={[styles.panel, useSafeAreaInsetsStyle(['bottom'])]}>
      {count > 0 && (
        <>
          <GifPlayControls tool={tool} gif={gif} />
          <GifInfo
            resolution={gif.resolution.width}
            frameCount={count}
            pace={{ label: '每帧', value: intervalText }}
            duration={gif.duration}
            onHelpPress={() => showHelp(true)}
          />
        </>
      )}
      <View style={styles.strip}>
        <ImageThumbnailList
          list={tool.pictures}
          onSelect={gif.select}
          onDelete={tool.remove}
          onAddMore={() => tool.pickMore()}
        />
      </View>
      {count > 0 && (
        <LimitsSlider
          {...FRAME_INTERVAL}
          label="每帧间隔："
          value={gif.frameInterval}
          valueText={intervalText}
          format={(seconds) => `${seconds.toFixed(1)}s`}
          onValueChange={gif.setFrameInterval}
          style={styles.slider}
        />
      )}
      <GifHelpModal visible={isHelpShown} onClose={() => showHelp(false)} />
    </View>
  );
});

/** Creates a looping GIF with one frame per picture. */
export const ImageGifScreen = toolScreen(
  ({ imagePaths }: ToolRouteParams<'ImageGif'>) => new ImageListTool(imagePaths),
  ({ tool }) => {
    // The initialiser runs once per mounted screen. Creating the object on each render would lose
    // the chosen settings and the handle of a running timer, and would register another close
    // handler with the visit.
    const [gif] = useState(() => new ImageGif(tool));
    const { resolution } = gif;
    return (
      <ToolFrame
        tool={tool}
        header={(actions) => (
          <GifHeader
            {...actions}
            title="图片转GIF"
            selectedResolution={resolution}
            onResolutionChange={gif.setResolution}
          />
        )}
        waitingText="加载中..."
        exportTitle="GIF导出中"
        onExport={gif.export}
        picker={tool.picker}
      >
        <Preview tool={tool} gif={gif} />
        <Settings tool={tool} gif={gif} />
      </ToolFrame>
    );
  },
);

/**
 * Declared after the components that use it, which works because they read it when they render,
 * not when the module loads. The pictures lie on top of each other by absolute position, and
 * `hidden` uses opacity so that they stay mounted. Their white background shows through
 * transparent areas, matching the white frame that the test of `gifJob` expects.
 */
const styles = StyleSheet.create({
  stage: { gap: spacing.$12, marginBottom: spacing.$12 },
  notice: { color: colors.white },
  picture: { position: 'absolute', backgroundColor: colors.white },
  hidden: { opacity: 0 },
  panel: { backgroundColor: colors.white },
  strip: { paddingTop: spacing.$12 },
  slider: { paddingHorizontal: spacing.$16, paddingBottom: spacing.$8 },
});
