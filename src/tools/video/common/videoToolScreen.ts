import type { ReactNode } from 'react';
import { toolScreen } from '@/tools/common/visit/toolScreen';
import { VideoTool, type VideoToolOptions } from './VideoTool';

/** Creates the screen component of a tool that edits one video. */
export const videoToolScreen = <Params extends { videoPath?: string } = { videoPath?: string }>(
  options: VideoToolOptions,
  Content: (props: Params & { tool: VideoTool }) => ReactNode,
) => toolScreen((params: Params) => new VideoTool(params.videoPath, options), Content);
