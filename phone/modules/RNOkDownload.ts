/*
 * Translates the states of the shared download engine into the event format of this module.
 * Success, failure and cancellation all arrive as taskEnd, so a listener must look at causeName to
 * tell them apart.
 */
import type { RNOkDownloadEvents } from '../../src/platform/contracts/RNOkDownload.ts';
import { downloadEngine } from '../host/download/downloadEngine.ts';

type Report = Omit<RNOkDownloadEvents['okdownload_event'], 'uid'>;

export default downloadEngine<Report>({
  event: 'okdownload_event',
  begun: (fileSize, source) => ({ type: 'infoReady', fileSize, source }),
  running: (state) => ({ type: 'progress', ...state }),
  completed: (fileSize) => ({ type: 'taskEnd', fileSize, causeName: 'COMPLETED' }),
  failed: (causeName) => ({ type: 'taskEnd', causeName }),
  cancelled: () => ({ type: 'taskEnd', causeName: 'CANCELED' }),
});
