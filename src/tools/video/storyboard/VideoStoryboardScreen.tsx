/*
 * Lets the user place split points on a timeline, preview the resulting segments and cut the
 * video. The screen's tool provides the video, its preview and the frames of the strip, while a
 * `Storyboard` made from it holds the points and the results. Timeline and grid work on the same
 * points, so a change in one appears in the other, and the split button starts the export that
 * leads to the result screen.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { videoPlayerEvent } from '@/media/player';
import { ToolFrame } from '@/tools/common/frame/ToolFrame';
import { SplitPreviewGrid } from '@/tools/common/split/SplitPreviewGrid';
import { SubsectionTimeline } from '@/tools/common/split/SubsectionTimeline';
import { FrameRow } from '@/tools/common/timeline/FrameRow';
import type { VideoFrames } from '@/tools/common/timeline/VideoFrames';
import { askForAlbum } from '@/tools/common/visit/albumPermission';
import { StageAndCards } from '../common/StageAndCards';
import { restAtStart } from '../common/VideoStage';
import { videoToolScreen } from '../common/videoToolScreen';
import { Storyboard } from './Storyboard';

const texts = {
  title: '分镜预览',
  empty: '暂无分镜',
  tip: '💡 点击 × 可删除分割点 · 切割后可排序、镜像、去重、保存',
  split: '分镜切割',
  results: '分镜结果',
};

/** Splits a video at manually set points. */
export const VideoStoryboardScreen = videoToolScreen(
  { frames: { prefix: 'storyboard' }, permission: askForAlbum(0) },
  ({ tool }) => {
    // The initializer runs once per mounted screen, so points and earlier results survive a
    // redraw. Calling the constructor directly would make a new storyboard each time.
    const [storyboard] = useState(() => new Storyboard(tool));
    const { preview } = tool;
    // The timeline waits for the preview to load, while the grid is there from the start.
    // `tool.frames!` relies on the `frames` option given above. Dragging a point pauses the player
    // first.
    const { points } = storyboard;
    return (
      <ToolFrame
        tool={tool}
        title="视频分镜"
        exportTitle="视频分镜中"
        picker={{ assetType: 'Videos' }}
      >
        <StageAndCards
          preview={preview}
          player={{ onEnd: restAtStart(preview) }}
          loadingText="视频加载中..."
          height={220}
        >
          {preview.isLoaded && (
            <SubsectionTimeline points={points} onDragStart={videoPlayerEvent.pause}>
              <Frames frames={tool.frames!} />
            </SubsectionTimeline>
          )}
          <SplitPreviewGrid
            points={points}
            texts={texts}
            icon="cut_1"
            resultsCount={storyboard.allResults.length}
            thumbnailOf={storyboard.thumbnailOf}
            onSplit={storyboard.handleSplit}
            onViewResults={storyboard.viewResults}
          />
        </StageAndCards>
      </ToolFrame>
    );
  },
);

/**
 * An observer of its own, so that frames which arrive one by one redraw the strip and not the
 * whole screen.
 */
const Frames = observer(({ frames }: { frames: VideoFrames }) => (
  <FrameRow frames={frames.list} loading={frames.isLoading} />
));
