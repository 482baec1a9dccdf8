import { beforeEach } from 'vitest';

/**
 * For a file whose tests each go on where the one before ended. After a failure the later ones are skipped,
 * instead of timing out one by one; picked out by its name, a test says that it needs the whole file.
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
