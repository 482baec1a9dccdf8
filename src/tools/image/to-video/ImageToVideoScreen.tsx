import { useState } from 'react';
import { ActivityIndicator, Image, ScrollView, StyleSheet, View } from 'react-native';
import { formatDuration } from '@/services/formatters';
import { $styles, colors, radius, spacing } from '@/theme';
import { IMG_VIDEO_GRID_ICON_IMAGE } from '@/theme/pictures';
import { LimitsSlider } from '@/tools/common/controls/LimitsSlider';
import { ToolFrame } from '@/tools/common/frame/ToolFrame';
import { askForAlbum } from '@/tools/common/visit/albumPermission';
import { type ToolParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { ImageSequence } from '../common/ImageSequence';
import { ImageStrip } from '../common/ImageStrip';
import { FRAME_DURATION } from './choices';
import { ExportBar } from './ExportBar';
import { AudioSourceCard } from './music/AudioSourceCard';
import { Slideshow, toSlide } from './Slideshow';
import { TransitionSelector } from './TransitionSelector';

/** Makes a video of pictures, with transitions and music. */
export const ImageToVideoScreen = toolScreen(
  ({ imagePaths }: ToolParams<'ImageToVideo'>) =>
    new ImageSequence({
      imagePaths,
      permission: askForAlbum(0),
      complete: toSlide,
      needsPictures: true,
    }),
  ({ tool }) => {
    const [slideshow] = useState(() => new Slideshow(tool));
    const { selected } = tool.pictures;
    return (
      <ToolFrame
        tool={tool}
        title="图片转视频"
        exportTitle="视频导出中"
        picker={{ assetType: 'Photos', selectionMode: 'multiple' }}
      >
        {selected ? (
          <>
            <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.cards}>
              <View style={styles.pictures}>
                <ImageStrip
                  deletesSelectedOnly
                  list={tool.pictures}
                  title="图片列表"
                  icon={<Image source={IMG_VIDEO_GRID_ICON_IMAGE} style={styles.icon} />}
                  side={80}
                  captionOf={({ duration }) => formatDuration(duration)}
                  onDelete={tool.remove}
                  onAdd={tool.addMore}
                />
                <LimitsSlider
                  {...FRAME_DURATION}
                  label="每帧时长"
                  value={selected.duration}
                  valueText={`${selected.duration.toFixed(1)} 秒`}
                  onValueChange={slideshow.setDuration}
                  style={styles.slider}
                />
              </View>
              <AudioSourceCard music={slideshow.music} />
              <TransitionSelector slideshow={slideshow} />
            </ScrollView>
            <ExportBar slideshow={slideshow} exporting={tool.exporting.isRunning} />
          </>
        ) : (
          <ActivityIndicator color={colors.tint} style={$styles.flex1} />
        )}
      </ToolFrame>
    );
  },
);

const styles = StyleSheet.create({
  cards: { gap: spacing.$12, padding: spacing.$12 },
  pictures: {
    paddingTop: spacing.$16,
    paddingBottom: spacing.$6,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  icon: { width: 20, height: 20 },
  slider: { paddingHorizontal: spacing.$16 },
});
