/*
 * Connects a trim bar, the player and the export through one `TrimRange`. The bar edits the range,
 * playback is kept to it by the player's callbacks, and the export job is built from it when the
 * user confirms.
 */
import { useState } from 'react';
import { TrimRange } from '@/tools/common/timeline/TrimRange';
import { askForAlbum } from '@/tools/common/visit/albumPermission';
import type { ToolRouteParams } from '@/tools/common/visit/toolScreen';
import { ToolTrimBar } from '../common/ToolTrimBar';
import { trimJob } from '../common/trimJob';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';

/** Trims a video. Saves it to the album, or returns it to the screen that requested it. */
export const VideoClipTimeScreen = videoToolScreen<ToolRouteParams<'VideoClipTime'>>(
  { frames: { prefix: 'trim' }, permission: askForAlbum(0) },
  ({ tool, returnMode }) => {
    // Kept in state, since a new range on each render would lose the selection.
    const [range] = useState(() => new TrimRange(tool.preview));

    const handleExport = async () => {
      const made = await tool.export(trimJob(range, returnMode), range.validationError);
      // Leaves only after a successful export for a requesting screen; otherwise the user stays
      // here and can try again.
      if (made && returnMode) tool.visit.leave();
    };
    return (
      <VideoToolFrame
        tool={tool}
        title="裁切时长"
        exportTitle="视频裁剪中"
        onExport={handleExport}
        player={{ onProgress: range.follow, onEnd: range.restart }}
        panelHeight={108}
      >
        <ToolTrimBar tool={tool} range={range} />
      </VideoToolFrame>
    );
  },
);
