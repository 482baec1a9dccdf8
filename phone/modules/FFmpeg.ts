import type { FFmpeg, FFmpegLogLevel } from '../../src/platform/contracts/FFmpeg.ts';
import { isWithin } from '../host/ffmpeg/log.ts';
import { probe } from '../host/ffmpeg/probe.ts';
import { cancelFFmpeg, runFFmpeg } from '../host/ffmpeg/run.ts';
import { implement } from '../host/modules.ts';
import { onPagesGone, report } from '../host/socket.ts';

let told: FFmpegLogLevel = 'info';

const ofApp = new Set<string>();
// Runs are cancelled when the app closes, as on a phone.
onPagesGone(() => ofApp.forEach(cancelFFmpeg));

export default implement<FFmpeg>({
  run(id, args) {
    ofApp.add(id);
    return runFFmpeg(id, args, {
      onLog(level, message) {
        if (isWithin(level, told)) report('ffmpeg_log', { id, level, message });
      },
      onProgress: (progress) => report('ffmpeg_statistics', { id, ...progress }),
    }).finally(() => ofApp.delete(id));
  },
  cancel: cancelFFmpeg,
  setLogLevel(level) {
    told = level;
  },
  mediaInformation: probe,
});
