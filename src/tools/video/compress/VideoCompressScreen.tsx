import { useEffect, useState } from 'react';
import { askForAlbum } from '../common/albumPermission';
import { ToolThumbnailBar } from '../common/VideoThumbnailBar';
import type { VideoTool } from '../common/VideoTool';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { estimateSize } from './bitrates';
import { CompressionHelpModal } from './CompressionHelpModal';
import { CompressionInfo } from './CompressionInfo';
import { CompressionSelector } from './CompressionSelector';
import { compressJob, sizeOf } from './compressJob';
import { COMPRESSION_QUALITIES, DEFAULT_QUALITY } from './qualities';

/** Bytes; 0 until they are read, and when they cannot be. */
function useOriginalSize(tool: VideoTool): number {
  const [size, setSize] = useState(0);
  const { videoPath } = tool;
  useEffect(() => {
    if (!videoPath) return;
    const read = async () => {
      const path = await tool.inputPath();
      if (path) setSize(await sizeOf(path));
    };
    void read();
  }, [videoPath]);
  return size;
}

/** Makes a video smaller, by one of five levels. */
export const VideoCompressScreen = videoToolScreen(
  { frames: 'compress', mayPick: askForAlbum(1500) },
  ({ tool }) => {
    const [level, setLevel] = useState(DEFAULT_QUALITY);
    const [isHelpShown, showHelp] = useState(false);
    const originalSize = useOriginalSize(tool);
    return (
      <VideoToolFrame
        tool={tool}
        title="视频压缩"
        exportTitle="视频压缩中"
        onExport={() => tool.export(compressJob(tool, level))}
        player={{ onEnd: () => tool.seek(0) }}
        panelHeight={267}
      >
        <ToolThumbnailBar tool={tool} />
        <CompressionSelector value={level} onChange={setLevel} onHelpPress={() => showHelp(true)} />
        <CompressionInfo
          originalSize={originalSize}
          estimatedSize={estimateSize(COMPRESSION_QUALITIES[level], originalSize, tool.duration)}
        />
        <CompressionHelpModal visible={isHelpShown} onClose={() => showHelp(false)} />
      </VideoToolFrame>
    );
  },
);
