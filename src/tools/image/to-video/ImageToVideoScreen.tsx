/*
 * Screen that turns a list of pictures into a video. The tool holds the pictures and runs the
 * export, while a `Slideshow` on top of it holds the durations, transition, music and output
 * format. The cards edit that slideshow, and the bar below them reads it to show the length and
 * start the export. The duration slider acts on the selected picture, so selecting a thumbnail
 * also changes what the slider shows.
 */
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { formatDuration } from '@/services/formatters';
import { colors, radius, spacing } from '@/theme';
import { IMG_VIDEO_GRID_ICON_IMAGE } from '@/theme/pictures';
import { LimitsSlider } from '@/tools/common/controls/LimitsSlider';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolFrame } from '@/tools/common/frame/ToolFrame';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { ImageThumbnailList } from '@/tools/image/common/ImageThumbnailList';
import { ImageListTool } from '../common/ImageListTool';
import { FRAME_DURATION } from './choices';
import { ExportBar } from './ExportBar';
import { AudioSourceCard } from './music/AudioSourceCard';
import { Slideshow } from './Slideshow';
import { TransitionSelector } from './TransitionSelector';

/** Creates a video from pictures, with transitions and music. */
export const ImageToVideoScreen = toolScreen(
  ({ imagePaths }: ToolRouteParams<'ImageToVideo'>) =>
    new ImageListTool(imagePaths, { needsPictures: true }),
  ({ tool }) => {
    // The initializer runs once per mounted screen. Constructing the slideshow directly in the
    // body would make a new one on every render and lose the durations, the settings and the
    // music.
    const [slideshow] = useState(() => new Slideshow(tool));
    // Without a selected picture the cards and the export bar are left out, because the slider
    // needs a picture whose duration it can show and change.
    const { selected } = tool.pictures;
    // Captions and slider both read `durationOf`, so a picture that was never adjusted shows the
    // default of 2 seconds in both places.
    return (
      <ToolFrame tool={tool} title="图片转视频" exportTitle="视频导出中" picker={tool.picker}>
        {selected && (
          <>
            <ScrollView
              showsVerticalScrollIndicator={false}
              contentContainerStyle={controlStyles.cards}
            >
              <View style={styles.pictures}>
                <ImageThumbnailList
                  deletesSelectedOnly
                  list={tool.pictures}
                  title="图片列表"
                  icon={<Image source={IMG_VIDEO_GRID_ICON_IMAGE} style={styles.icon} />}
                  side={80}
                  captionOf={(picture) => formatDuration(slideshow.durationOf(picture))}
                  onDelete={tool.remove}
                  onAddMore={() => tool.pickMore()}
                />
                <LimitsSlider
                  {...FRAME_DURATION}
                  label="每帧时长"
                  value={slideshow.durationOf(selected)}
                  valueText={`${slideshow.durationOf(selected).toFixed(1)} 秒`}
                  onValueChange={slideshow.setDuration}
                  style={styles.slider}
                />
              </View>
              <AudioSourceCard music={slideshow.music} />
              <TransitionSelector slideshow={slideshow} />
            </ScrollView>
            <ExportBar slideshow={slideshow} exporting={tool.exporting.isRunning} />
          </>
        )}
      </ToolFrame>
    );
  },
);

const styles = StyleSheet.create({
  pictures: {
    paddingTop: spacing.$16,
    paddingBottom: spacing.$6,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  icon: { width: 20, height: 20 },
  slider: { paddingHorizontal: spacing.$16 },
});
