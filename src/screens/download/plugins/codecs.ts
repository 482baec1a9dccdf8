const isOneOf = (codecs: string[], codec: string): boolean => codecs.includes(codec.toLowerCase());

/** Whether the photo album of other phones takes the sound as it is. */
export const isAudioCodecIosSafe = (codec?: string): boolean =>
  !!codec && isOneOf(['aac', 'mp3', 'alac', 'ac3', 'eac3'], codec);

export const isVideoCodecIosSafe = (codec?: string): boolean =>
  !codec || isOneOf(['h264', 'hevc', 'mpeg4', 'prores', 'mjpeg'], codec);
