import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useState } from 'react';
import type { RouteName, Routes } from '@/services/routes';
import type { ToolVisit } from './ToolVisit';

/** What a tool's route is opened with. */
export type ToolRouteParams<Name extends RouteName> = NonNullable<Routes[Name]>;

interface Tool {
  readonly visit: ToolVisit;
  /** Called once the screen is shown: to open a picker, or to read the input. */
  open?(): unknown;
}

/** The screen of a tool, whose store is made for each visit and closed with it. */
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
  // Opened with another input, it begins anew.
  return ({ route: { params } }: { route: { params?: Params } }) => (
    <Visit key={JSON.stringify(params)} params={params ?? ({} as Params)} />
  );
}
