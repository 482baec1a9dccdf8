import { exists, ffmpeg, unlink } from '@/media/service';
import { quietly } from '@/services/quietly';

/** Many apps cannot show WEBP. A picture that cannot be converted stays what it is. */
export async function webpToJpg(filePath: string): Promise<string> {
  const outputPath = filePath.replace(/\.webp$/i, '.jpg');
  const args = ['-i', filePath, '-q:v', '2', '-y', outputPath];
  const run = await ffmpeg.run(args, { background: true }).catch(() => null);
  const isDone = !!run?.succeeded && (await exists(outputPath));
  quietly(unlink(isDone ? filePath : outputPath));
  return isDone ? outputPath : filePath;
}
