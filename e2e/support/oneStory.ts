import { beforeEach } from 'vitest';

/**
 * Call this in a file whose tests depend on the previous ones. After a failure, the later tests are
 * skipped instead of timing out, and a test that runs alone explains that it needs the whole file.
 */
export function oneStory(): void {
  beforeEach(({ task, skip }) => {
    const steps = task.file.tasks;
    const missing = steps
      .slice(0, steps.indexOf(task))
      .find(({ result }) => result?.state !== 'pass');
    if (!missing) return;
    const reason = `It goes on from "${missing.name}"`;
    if (missing.result?.state === 'fail') skip(`${reason}, which has failed`);
    throw new Error(`${reason}: run the whole file`);
  });
}
