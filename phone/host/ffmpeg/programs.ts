export const ffmpeg = process.env.FFMPEG_PATH || 'ffmpeg';
export const ffprobe = process.env.FFPROBE_PATH || 'ffprobe';
export const missing =
  '没有找到 FFmpeg，请先安装：apt install ffmpeg libavcodec-extra fonts-noto-cjk';
