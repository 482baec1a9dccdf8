import type { ReactNode } from 'react';
import { toolScreen } from '@/tools/common/visit/toolScreen';
import { AudioTool } from './AudioTool';

/** Creates the screen component of a tool that edits one sound. */
export const audioToolScreen = <Params extends { audioPath?: string } = { audioPath?: string }>(
  Content: (props: Params & { tool: AudioTool }) => ReactNode,
) => toolScreen((params: Params) => new AudioTool(params.audioPath), Content);
