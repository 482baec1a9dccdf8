/*
 * Translates the states of the shared download engine into the event format of this module.
 */
import type { RNAriaEvents } from '../../src/platform/contracts/RNAria.ts';
import { downloadEngine } from '../host/download/downloadEngine.ts';

type Report = Omit<RNAriaEvents['aria_event'], 'uid'>;

export default downloadEngine<Report>({
  event: 'aria_event',
  begun: (fileSize, source) => ({ type: 'onTaskStart', fileSize, source }),
  // The engine's progress is a fraction, but this event carries a percentage: 0.25 becomes 25.
  running: ({ fileSize, progress, speed }) => ({
    type: 'onTaskRunning',
    fileSize,
    speed,
    percent: progress * 100,
  }),
  completed: (fileSize) => ({ type: 'onTaskComplete', fileSize }),
  failed: () => ({ type: 'onTaskFail' }),
});
