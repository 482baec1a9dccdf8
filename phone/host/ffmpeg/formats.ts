/**
 * What FFmpeg may take a file for: formats that hold their media themselves. Left out are those that name
 * other files or addresses (playlists, lists, scripts), and those that take any text for a picture.
 */
const single = `
aac ac3 act aiff alaw amr amrnb amrwb ape apng asf ass au av1 avi caf cavsvideo daud dff dsf dts dtshd dv
eac3 ffmetadata flac flv g722 gif gsm gxf h261 h263 h264 hevc ico ilbc image2 ivf jacosub loas lrc m4v
matroska mjpeg mlp mov mp3 mpc mpc8 mpeg mpegts mpegvideo mpl2 mxf nsv nut obu ogg oma pva qcp rawvideo rm
sami sox spdif srt subviewer swf tak truehd tta voc vc1 w64 wav webvtt wtv wv xwma yuv4mpegpipe
f32be f32le f64be f64le s8 s16be s16le s24be s24le s32be s32le u8 u16be u16le mulaw
bmp_pipe dds_pipe dpx_pipe exr_pipe gif_pipe j2k_pipe jpeg_pipe jpegls_pipe jpegxl_pipe pam_pipe pbm_pipe
pcx_pipe pgm_pipe png_pipe ppm_pipe psd_pipe qoi_pipe sgi_pipe tiff_pipe webp_pipe xbm_pipe
`
  .trim()
  .split(/\s+/);

/** The input option that keeps FFmpeg to these formats, and to the given ones beside them. */
export const onlyFormats = (...more: string[]): string[] => [
  '-format_whitelist',
  [...single, ...more].join(','),
];
