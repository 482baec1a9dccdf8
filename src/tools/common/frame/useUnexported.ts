import { useState } from 'react';
import { askBeforeLeaving } from '@/services/askBeforeLeaving';

/**
 * Asks before a tool is closed with work that was not exported. `getWork` returns its parts, which
 * are replaced when they change.
 */
export function useUnexported(getWork: () => readonly object[]) {
  // What a tool starts with is not the user's work.
  const [exported] = useState(() => ({ work: getWork() }));
  return {
    beforeBack: () => getWork().some((part) => !exported.work.includes(part)) && askBeforeLeaving(),
    /** Runs an export. If it succeeds, the current work needs no question any more. */
    async runExport(start: () => Promise<string | undefined>): Promise<void> {
      const work = getWork();
      if (await start()) exported.work = work;
    },
  };
}
