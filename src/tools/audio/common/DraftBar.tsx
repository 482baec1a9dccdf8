/*
 * Shows one of two button sets, chosen by whether `tool.draft.path` is set. Without a path, a
 * single button starts the work and shows that it runs; with one, the user can repeat the work or
 * save its result. The bar holds no state: it observes the tool and hands presses to the
 * callbacks.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { BarButton, BottomBar } from '@/tools/common/controls/BottomBar';
import type { ToolExport } from '@/tools/common/export/ToolExport';
import type { Draft } from './Draft';

interface DraftBarProps {
  tool: { draft: Draft; exporting: ToolExport };
  texts: { start: string; busy?: string; again: string };
  /**
   * Gates only the first start; "again" is disabled just while an export runs.
   */
  canStart: boolean;
  onStart(): unknown;
  onSave(): unknown;
  /** A hint above the buttons. */
  children: ReactNode;
}

/** The buttons of a tool with a `Draft`: "start" at first, then "again" and "save". */
export const DraftBar = observer((props: DraftBarProps) => {
  const { tool, texts, canStart, onStart, onSave } = props;
  const { isRunning } = tool.exporting;
  return (
    <BottomBar hint={props.children}>
      {tool.draft.path ? (
        <>
          <BarButton outlined text={texts.again} disabled={isRunning} onPress={onStart} />
          <BarButton text="保存音频" disabled={isRunning} onPress={onSave} />
        </>
      ) : (
        <BarButton
          text={isRunning ? texts.busy : texts.start}
          isBusy={isRunning}
          disabled={!canStart}
          onPress={onStart}
        />
      )}
    </BottomBar>
  );
});
