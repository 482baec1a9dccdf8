import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { navigate } from '@/services/navigation';
import type { TaskWait } from '../TaskWait';
import { ParsingWaitModal, type ParsingWaitModalProps } from './ParsingWaitModal';
import {
  TASK_FAIL_KEFU_STANDARD_DESCRIPTION,
  TASK_FAIL_KEFU_STANDARD_NOTICE_BODY,
  TASK_FAIL_KEFU_STANDARD_TITLE,
  TaskFailKefuModal,
} from './TaskFailKefuModal';

export interface TaskWaitDialogsProps
  extends Pick<ParsingWaitModalProps, 'title' | 'description' | 'onNavigateRecords'> {
  wait: TaskWait;
  /** Lets the back key close the failure dialog, if there is nothing to retry. */
  isDismissible?: boolean;
}

/** Renders the waiting and the failure dialog of a `TaskWait`, and unloads it on unmount. */
export const TaskWaitDialogs = observer(
  ({ wait, isDismissible, ...waiting }: TaskWaitDialogsProps) => (
    <>
      <ParsingWaitModal {...waiting} visible={wait.isWaiting} onLater={wait.later} />
      <TaskFailureDialog wait={wait} isDismissible={isDismissible} />
    </>
  ),
);

/** Only the failure dialog, for a screen that submits no tasks. */
export const TaskFailureDialog = observer(
  ({ wait, isDismissible }: Pick<TaskWaitDialogsProps, 'wait' | 'isDismissible'>) => {
    useEffect(() => wait.unload, [wait]);
    const initialContent = wait.failureFeedback;
    return (
      <TaskFailKefuModal
        visible={initialContent !== undefined}
        title={TASK_FAIL_KEFU_STANDARD_TITLE}
        description={TASK_FAIL_KEFU_STANDARD_DESCRIPTION}
        noticeBody={TASK_FAIL_KEFU_STANDARD_NOTICE_BODY}
        isDismissible={isDismissible}
        onClose={wait.closeFailure}
        onPressFeedback={() => navigate('Feedback', { initialContent })}
      />
    );
  },
);
