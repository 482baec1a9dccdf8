import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useState } from 'react';
import type { ToolRouteParams } from '@/media';
import { VideoTool, type VideoToolOptions } from './VideoTool';

interface ScreenProps {
  route: { params?: ToolRouteParams };
}

type ToolProps = ToolRouteParams & { tool: VideoTool };

/** The screen of a tool for one video, which lives as long as the screen. */
export function videoToolScreen(
  options: VideoToolOptions,
  Content: (props: ToolProps) => ReactNode,
) {
  const Drawn = observer(Content);
  const Visit = (params: ToolRouteParams) => {
    const [tool] = useState(() => new VideoTool(params.videoPath, options));
    useEffect(() => {
      void tool.open();
      return tool.close;
    }, []);
    return <Drawn {...params} tool={tool} />;
  };
  // Opened with another video, it begins anew.
  return ({ route: { params } }: ScreenProps) => <Visit key={params?.videoPath} {...params} />;
}
