/**
 * Picks the programs to start; an unset or empty variable means a PATH lookup.
 */
export const ffmpeg = process.env.FFMPEG_PATH || 'ffmpeg';
export const ffprobe = process.env.FFPROBE_PATH || 'ffprobe';
export const missing =
  'FFmpeg (ffmpeg and ffprobe) is missing, so nothing can be exported, converted or previewed. Install it and start again.';
