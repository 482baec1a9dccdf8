/** Waits until the waiting dialog has closed. */
export const POLL_FAIL_MODAL_OPEN_DELAY_MS = 500;

/** Holds the function that cancels a screen's pending dialog, if there is one. */
export interface DeferredOpenHolder {
  current?: () => void;
}

export function clearPollFailOpenDeferTimer(holder: DeferredOpenHolder): void {
  holder.current?.();
  holder.current = undefined;
}

/** Opens a failure dialog after a delay; replaces one that is still pending. */
export function scheduleTaskFailModalAfterParsingClose(
  holder: DeferredOpenHolder,
  open: () => void,
): void {
  clearPollFailOpenDeferTimer(holder);
  const timer = setTimeout(() => {
    const frame = requestAnimationFrame(() => {
      holder.current = undefined;
      open();
    });
    holder.current = () => cancelAnimationFrame(frame);
  }, POLL_FAIL_MODAL_OPEN_DELAY_MS);
  holder.current = () => clearTimeout(timer);
}

export const schedulePollFailModalOpen = <Task>(
  holder: DeferredOpenHolder,
  task: Task,
  open: (task: Task) => void,
): void => scheduleTaskFailModalAfterParsingClose(holder, () => open(task));
