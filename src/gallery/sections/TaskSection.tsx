/*
 * Shows the dialogs of a waiting task by running a simulated one that ends in failure, together
 * with fixed samples of the records button and the status strip.
 */
import { useState } from 'react';
import { Button } from '@/components';
import { wait } from '@/services/waiting';
import { PendingCount, RecordsButton, TaskStatusStrip, TaskWait, TaskWaitDialogs } from '@/tasks';
import { GalleryItem, Row } from '../Section';

const pending = new PendingCount();

function FailingTask() {
  // The initializer runs once, so every render passes the dialogs the same TaskWait that start
  // runs.
  const [task] = useState(() => new TaskWait({ later: 'stop' }));
  async function start() {
    // No server is involved: the upload takes one second and the poll three, which leaves time to
    // see the waiting dialog before the poll reports a timeout.
    const { end } = await task.run({
      pending,
      upload: () => wait(1000),
      create: async () => ({ task_id: 'sample' }),
      poll: () => wait(3000).then(() => ({ end: 'timeout' })),
    });
    // A task that was stopped shows no failure; any other end does.
    if (end !== 'stopped') task.showFailure('示例');
  }
  return (
    <GalleryItem name="TaskWaitDialogs · ParsingWaitModal · TaskFailKefuModal">
      <Button
        type="secondary"
        text="开始一个会失败的任务"
        radius={8}
        style={{ height: 40 }}
        onPress={start}
      />
      <TaskWaitDialogs
        wait={task}
        title="图片翻译中..."
        description={'正在为您翻译，您可以退出当前界面，\n结果将在「历史记录」中展示'}
      />
    </GalleryItem>
  );
}

export const TaskSection = () => (
  <>
    <FailingTask />
    <GalleryItem name="RecordsButton">
      <Row>
        {[0, 7, 150].map((count) => (
          <RecordsButton key={count} count={count} onOpen={() => {}} />
        ))}
      </Row>
    </GalleryItem>
    <GalleryItem name="TaskStatusStrip">
      <TaskStatusStrip status="pending" />
      <TaskStatusStrip status="failed" />
    </GalleryItem>
  </>
);
