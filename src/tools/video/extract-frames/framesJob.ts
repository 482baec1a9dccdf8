/*
 * Builds an export job that extracts frames to a directory, renames them with a common timestamp
 * and adds them to the album one by one. The list of saved paths is shared by both steps of the
 * job: make fills it, and deliver counts it for the final message, so deliver has to run after
 * make. A path enters the list only once the album has accepted the picture.
 */
import { checkAndCreateDir, extractVideoFrames, moveFile, saveToAlbum } from '@/media';
import { type ExportJob, ExportNotice, throwIfStorageFull } from '@/tools/common/export/exportJob';
import { clipOf } from '../common/chainJob';

/** Saves evenly distributed frames as pictures. Keeps their files for the preview. */
export function framesJob(
  frameCount: number,
  outputDir: string,
  onSaved: (paths: string[]) => void,
): ExportJob {
  const name = 'extracted_frame';
  const saved: string[] = [];
  const savedText = () => `已保存 ${saved.length} 张图片到相册`;
  return {
    name,
    async make({ input, inputPath, signal, setProgress }) {
      await checkAndCreateDir(outputDir);
      const frames = await extractVideoFrames({
        inputPath,
        outputDir,
        frameCount,
        signal,
        quality: 2,
        duration: clipOf(input).duration,
        // Extraction ends at 99, not 100. With 10 frames, index 4 gives floor(99 × 5 / 10) = 49.
        onFrameExtracted: (index) => setProgress(Math.floor((99 * (index + 1)) / frameCount)),
        shouldContinue: () => !signal?.aborted,
      });
      if (!frames.length) throw new ExportNotice('导出失败');

      const stamp = Date.now();
      for (const [index, frame] of frames.entries()) {
        if (signal?.aborted) return;
        const path = `${outputDir}/${name}_${stamp}_${`${index + 1}`.padStart(3, '0')}.jpg`;
        await moveFile(frame, path);
        await saveToAlbum({ path, type: 'photo' }).then(
          () => saved.push(path),
          (error) => throwIfStorageFull(error, saved.length ? savedText() : ''),
        );
      }
      if (!saved.length) throw new ExportNotice('导出成功，但保存到相册失败');
      onSaved(saved);
    },
    deliver: async () => savedText(),
  };
}
