import { decimal, floorToEven } from '../decimal';
import { encoderArguments } from '../encoders';
import { produce } from '../execute';
import { endingWithShortest } from '../probe';
import { ffmpeg } from '../runner';

export interface PictureInPictureOptions {
  mainVideoPath: string;
  pipVideoPath: string;
  /** Pixels of the main picture. */
  pipX: number;
  pipY: number;
  pipWidth: number;
  pipHeight: number;
  /** 0 to 1. */
  opacity: number;
  outputPath: string;
  videoEncoder?: string;
  onProgress?(milliseconds: number): void;
}

/** Plays a second video over the main one, whose sound stays; the shorter one ends it. */
export async function exportVideoInPicture(options: PictureInPictureOptions): Promise<void> {
  const since = ffmpeg.moment();
  const ending = await endingWithShortest([options.mainVideoPath, options.pipVideoPath]);
  const size = `${floorToEven(options.pipWidth)}:${floorToEven(options.pipHeight)}`;
  const place = `${decimal(options.pipX)}:${decimal(options.pipY)}`;
  const graph = [
    `[1:v]scale=${size},format=rgba,colorchannelmixer=aa=${decimal(options.opacity)}[pip]`,
    `[0:v][pip]overlay=${place}:shortest=1[out]`,
  ].join(';');
  await produce(
    options.outputPath,
    (output) => [
      ...['-i', options.mainVideoPath, '-i', options.pipVideoPath],
      ...['-filter_complex', graph, '-map', '[out]', '-map', '0:a?'],
      ...[...encoderArguments(options.videoEncoder), '-c:a', 'aac', ...ending, '-y', output],
    ],
    { ...options, since },
  );
}
