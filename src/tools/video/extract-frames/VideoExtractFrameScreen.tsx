/*
 * Exports as many frames as the slider says and then shows them below it. The job hands the saved
 * paths to `setSaved`, which makes the pictures appear without leaving the screen. A tap on one
 * passes the whole list on, so the preview opens at that picture with the others at hand.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { fileUri } from '@/media';
import { navigate } from '@/services/navigation';
import { OptionTiles } from '@/tools/common/controls/OptionTiles';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { panelStyles } from '../common/PanelNote';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { framesJob } from './framesJob';

/** Frames of the last export. A tap opens the full-screen preview. */
function SavedFrames({ paths }: { paths: string[] }) {
  // The list keeps the paths in their order, because the labels and the preview's start both come
  // from `indexOf`. The paths must therefore differ, or a repeated one would get the number of its
  // first occurrence.
  const sourceList = paths.map((uri) => ({ uri, mediaType: 'image' as const }));
  return (
    <OptionTiles
      hideLabels
      options={paths}
      labelOf={(path) => `第${paths.indexOf(path) + 1}张`}
      isSelected={() => false}
      onSelect={(path) =>
        navigate('SourcePreview', { activeIndex: paths.indexOf(path), sourceList })
      }
      renderPicture={(path) => (
        <Image source={{ uri: fileUri(path) }} style={StyleSheet.absoluteFill} />
      )}
    />
  );
}

export const VideoExtractFrameScreen = videoToolScreen({}, ({ tool }) => {
  const [count, setCount] = useState(8);
  // Empty until an export reports its files, which keeps the row of pictures hidden.
  const [saved, setSaved] = useState<string[]>([]);
  return (
    <VideoToolFrame
      tool={tool}
      title="提取视频帧"
      exportTitle="视频帧提取中"
      onExport={() =>
        tool.export(framesJob(count, tool.visit.workPath('extracted_frames'), setSaved))
      }
      panelHeight={68}
    >
      <View style={panelStyles.section}>
        <SliderRow
          label="提取张数"
          min={1}
          max={30}
          step={1}
          value={count}
          onValueChange={setCount}
        />
        {saved.length > 0 && <SavedFrames paths={saved} />}
      </View>
    </VideoToolFrame>
  );
});
