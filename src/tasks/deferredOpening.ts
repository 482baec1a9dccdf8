/** Long enough for the waiting dialog to have gone. */
export const POLL_FAIL_MODAL_OPEN_DELAY_MS = 500;

/** One for each screen: what cancels its pending opening, if there is one. */
export interface DeferredOpenHolder {
  current?: () => void;
}

export function clearPollFailOpenDeferTimer(holder: DeferredOpenHolder): void {
  holder.current?.();
  holder.current = undefined;
}

/** Opens a failure dialog a little later, in the place of an opening that is still pending. */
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
