import { useState } from 'react';
import { goBack } from '@/services/navigation';
import { askForAlbum } from '../common/albumPermission';
import { ToolTrimBar } from '../common/trim/ToolTrimBar';
import { TrimRange } from '../common/trim/TrimRange';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { trimJob } from './trimJob';
import { VideoClipTimeHeader } from './VideoClipTimeHeader';

/** Keeps a part of the time; for the album, or for the screen that asked for it. */
export const VideoClipTimeScreen = videoToolScreen(
  { frames: 'trim', mayPick: askForAlbum(0) },
  ({ tool, returnMode }) => {
    const [range] = useState(() => new TrimRange(tool));

    const handleExport = async () => {
      const isDone = await tool.export(trimJob(range, returnMode), range.objection);
      if (isDone && returnMode && tool.isOpen) goBack();
    };
    return (
      <VideoToolFrame
        tool={tool}
        exportTitle="视频裁剪中"
        header={VideoClipTimeHeader}
        onExport={handleExport}
        player={{ onProgress: range.follow, onEnd: range.restart }}
        panelHeight={108}
      >
        <ToolTrimBar tool={tool} range={range} />
      </VideoToolFrame>
    );
  },
);
