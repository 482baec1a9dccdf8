import { hideLoading, showLoading, showToast } from '@/services/overlays';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';

/** Resolves with whether the MD5 was changed. */
const change = (task: DownloadTaskStore): Promise<boolean> =>
  task.modifyMD5().then(
    ({ path }) => path !== task.filePath,
    () => false,
  );

/** Changes the files one after another, and continues after a failure. */
export async function changeManyMD5(tasks: DownloadTaskStore[]): Promise<void> {
  let failures = 0;
  showLoading({ text: 'MD5修改中...', hasNoTimeout: true });
  try {
    for (const task of tasks) if (!(await change(task))) failures++;
  } finally {
    hideLoading();
  }
  if (tasks.length && !failures) showToast('MD5修改成功', { type: 'success' });
  else showToast(`MD5修改失败${failures ? `（${failures}个文件）` : ''}`, { type: 'error' });
}
