import { words } from './tokens';

/**
 * Input formats that FFmpeg may detect. Excluded are formats that refer to other files or URLs
 * (playlists, lists, scripts), and those that accept any text as a picture.
 */
export const inputFormats = words(`
  aac ac3 act aiff alaw amr amrnb amrwb ape apng asf ass au av1 avi caf cavsvideo daud dff dsf dts dtshd dv
  eac3 ffmetadata flac flv g722 gif gsm gxf h261 h263 h264 hevc ico ilbc image2 ivf jacosub loas lrc m4v
  matroska mjpeg mlp mov mp3 mpc mpc8 mpeg mpegts mpegvideo mpl2 mxf nsv nut obu ogg oma pva qcp rawvideo rm
  sami sox spdif srt subviewer swf tak truehd tta voc vc1 w64 wav webvtt wtv wv xwma yuv4mpegpipe
  f32be f32le f64be f64le s8 s16be s16le s24be s24le s32be s32le u8 u16be u16le mulaw
  bmp_pipe dds_pipe dpx_pipe exr_pipe gif_pipe j2k_pipe jpeg_pipe jpegls_pipe jpegxl_pipe pam_pipe pbm_pipe
  pcx_pipe pgm_pipe png_pipe ppm_pipe psd_pipe qoi_pipe sgi_pipe tiff_pipe webp_anim webp_pipe xbm_pipe
  mp4 m4a 3gp webm image2pipe
`);

/** Output formats allowed for `-f`: they only write the given file, or numbered pictures. */
export const outputFormats = new Set(
  words(`
    mp4 mov ipod 3gp matroska webm avi flv asf mpeg mpegts vob ogv nut h264 hevc m4v rawvideo yuv4mpegpipe
    mp3 mp2 adts ac3 eac3 wav w64 aiff caf au flac ogg oga opus amr wv u8 s16le s16be s24le s32le f32le
    image2 image2pipe mjpeg gif apng webp avif ico
    srt ass webvtt lrc ffmetadata mkvtimestamp_v2 md5 framemd5 framecrc null
  `),
);

/**
 * Without `-f`, FFmpeg chooses the format by the extension. These lead to one of the formats above.
 */
export const outputExtensions = new Set(
  words(`
    mp4 m4v mov 3gp 3g2 mkv webm avi flv f4v wmv asf mpg mpeg vob ts mts m2ts ogv nut h264 hevc yuv y4m
    mp3 mp2 aac m4a m4b mka ac3 eac3 wav w64 aif aiff caf au flac ogg oga opus amr wma wv
    jpg jpeg png bmp tif tiff ppm pgm tga gif apng webp avif ico
    srt ass ssa vtt lrc
  `),
);

/** Codecs allowed for `-c`. Excluded are those that use this machine's devices or its /tmp. */
export const codecs = new Set(
  words(`
    copy h264_mediacodec hevc_mediacodec mpeg2_mediacodec mpeg4_mediacodec vp8_mediacodec vp9_mediacodec
    h264 libx264 libx264rgb hevc libx265 mpeg1video mpeg2video mpeg4 msmpeg4 msmpeg4v2 h263 flv wmv1 wmv2
    vp8 libvpx vp9 libvpx-vp9 av1 libaom-av1 libsvtav1 libdav1d libtheora prores prores_ks dnxhd dvvideo
    qtrle ffv1 huffyuv ffvhuff magicyuv utvideo v210 cfhd hap rawvideo wrapped_avframe
    mjpeg png apng bmp gif tiff ppm pgm pam targa webp libwebp libwebp_anim jpeg2000 jpegls qoi dpx exr
    aac libfdk_aac mp3 libmp3lame mp2 ac3 eac3 flac alac ape wavpack vorbis libvorbis opus libopus wmav1 wmav2
    amr_nb libopencore_amrnb libvo_amrwbenc adpcm_ms adpcm_ima_wav pcm_alaw pcm_mulaw
    dca truehd tta libspeex g722
    pcm_s8 pcm_u8 pcm_s16le pcm_s16be pcm_s24le pcm_s24be pcm_s32le pcm_s32be
    pcm_f32le pcm_f32be pcm_f64le pcm_f64be
    mov_text srt subrip ass ssa webvtt text
  `),
);
