import { useRef } from 'react';
import { askBeforeLeaving } from '@/services/askBeforeLeaving';

/**
 * Asks before a tool is closed with work that was not exported. `getWork` returns its parts, which
 * are replaced when they change.
 */
export function useUnexported(getWork: () => readonly object[]) {
  const exported = useRef<readonly object[]>([]);
  return {
    beforeBack: () =>
      getWork().some((part) => !exported.current.includes(part)) && askBeforeLeaving(),
    /** Runs an export. If it succeeds, the current work needs no question any more. */
    async runExport(start: () => Promise<string | undefined>): Promise<void> {
      const work = getWork();
      if (await start()) exported.current = work;
    },
  };
}
