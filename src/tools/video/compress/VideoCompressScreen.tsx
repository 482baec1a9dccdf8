/*
 * Lets the user pick a level, shows the expected size and exports with that level. The level is an
 * index into COMPRESSION_QUALITIES and feeds both the estimate and compressJob, so the two stay in
 * step. The original size arrives later than the first render, and the estimate is 0 until both it
 * and the duration are known.
 */
import { useEffect, useState } from 'react';
import { CompressionInfo } from '@/tools/common/compression/CompressionInfo';
import { CompressionSelector } from '@/tools/common/compression/CompressionSelector';
import { DEFAULT_LEVEL } from '@/tools/common/compression/levels';
import { askForAlbum } from '@/tools/common/visit/albumPermission';
import { ToolThumbnailBar } from '../common/VideoThumbnailBar';
import type { VideoTool } from '../common/VideoTool';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { estimateSize } from './bitrates';
import { CompressionHelpModal } from './CompressionHelpModal';
import { compressJob } from './compressJob';
import { COMPRESSION_QUALITIES } from './qualities';

/** Returns the size in bytes, or 0 if it is unknown. */
function useOriginalSize({ input }: VideoTool): number {
  const [size, setSize] = useState(0);
  // The void operator discards the promise, because React would take a returned value for a
  // cleanup function. The effect runs again when the input changes; without one, the size stays as
  // it was.
  useEffect(() => void input?.size().then(setSize), [input]);
  return size;
}

/** Compresses a video with one of five levels. */
export const VideoCompressScreen = videoToolScreen(
  { frames: { prefix: 'compress' }, permission: askForAlbum(1500) },
  ({ tool }) => {
    // Kept by the screen and not by the tool, so it starts from the default on each visit.
    const [level, setLevel] = useState(DEFAULT_LEVEL);
    const [isHelpShown, showHelp] = useState(false);
    const originalSize = useOriginalSize(tool);
    return (
      <VideoToolFrame
        tool={tool}
        title="视频压缩"
        exportTitle="视频压缩中"
        onExport={() => tool.export(compressJob(level))}
        player={{ onEnd: () => tool.preview.seek(0) }}
        panelHeight={267}
      >
        <ToolThumbnailBar tool={tool} />
        <CompressionSelector value={level} onChange={setLevel} onHelpPress={() => showHelp(true)} />
        <CompressionInfo
          originalSize={originalSize}
          estimatedSize={estimateSize(
            COMPRESSION_QUALITIES[level],
            originalSize,
            tool.preview.duration,
          )}
        />
        <CompressionHelpModal visible={isHelpShown} onClose={() => showHelp(false)} />
      </VideoToolFrame>
    );
  },
);
