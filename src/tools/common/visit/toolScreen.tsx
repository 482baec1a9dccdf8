import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useState } from 'react';
import type { RouteName, Routes } from '@/services/routes';
import type { ToolVisit } from './ToolVisit';

/** Parameters of a tool's route. */
export type ToolRouteParams<Name extends RouteName> = NonNullable<Routes[Name]>;

interface Tool {
  readonly visit: ToolVisit;
  /** Called once the screen is mounted, to open a picker or load the input. */
  open?(): unknown;
}

/**
 * Creates the screen component of a tool. Its store is created when the screen opens and closed
 * with it.
 */
export function toolScreen<T extends Tool, Params extends object>(
  createTool: (params: Params) => T,
  Content: (props: Params & { tool: T }) => ReactNode,
) {
  const ObservedContent = observer(Content);
  const Visit = ({ params }: { params: Params }) => {
    const [tool] = useState(() => createTool(params));
    const isFocused = useIsFocused();
    useEffect(() => tool.visit.setFocused(isFocused), [isFocused]);
    useEffect(() => {
      void tool.open?.();
      return tool.visit.close;
    }, []);
    return <ObservedContent {...params} tool={tool} />;
  };
  // The key remounts the tool when it is opened with another input.
  return ({ route: { params } }: { route: { params?: Params } }) => (
    <Visit key={JSON.stringify(params)} params={params ?? ({} as Params)} />
  );
}
