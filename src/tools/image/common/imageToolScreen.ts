import type { ReactNode } from 'react';
import { toolScreen } from '@/tools/common/visit/toolScreen';
import { ImageTool, type ImageToolOptions } from './ImageTool';

/** Creates the screen component of a tool that edits one picture. */
export const imageToolScreen = <Params extends { imagePath?: string } = { imagePath?: string }>(
  options: ImageToolOptions,
  Content: (props: Params & { tool: ImageTool }) => ReactNode,
) => toolScreen((params: Params) => new ImageTool(params.imagePath, options), Content);
