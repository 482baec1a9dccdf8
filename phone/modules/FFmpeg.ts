/*
 * Runs FFmpeg for the app and reports log lines and progress to the pages as events that carry the
 * run's id. The ids of unfinished runs are kept, so that these can be cancelled once the pages are
 * gone.
 */
import type { FFmpeg, FFmpegLogLevel } from '../../src/platform/contracts/FFmpeg.ts';
import { isWithin } from '../host/ffmpeg/log.ts';
import { probe } from '../host/ffmpeg/probe.ts';
import { cancelFFmpeg, runFFmpeg } from '../host/ffmpeg/run.ts';
import { implement } from '../host/modules.ts';
import { onPagesGone, report } from '../host/socket.ts';

/**
 * Shared by all runs and read for each message, so a change also affects runs that have already
 * started.
 */
let logLevel: FFmpegLogLevel = 'info';

const running = new Set<string>();
// Runs are cancelled when the app closes, as on a phone.
onPagesGone(() => running.forEach(cancelFFmpeg));

export default implement<FFmpeg>({
  run(id, args) {
    running.add(id);
    return runFFmpeg(id, args, {
      onLog(level, message) {
        if (isWithin(level, logLevel)) report('ffmpeg_log', { id, level, message });
      },
      onProgress: (progress) => report('ffmpeg_statistics', { id, ...progress }),
    }).finally(() => running.delete(id));
  },
  cancel: cancelFFmpeg,
  setLogLevel(level) {
    logLevel = level;
  },
  mediaInformation: probe,
});
