import { checkAndCreateDir, extractVideoFrames, moveFile, saveToAlbum } from '@/media';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { clipOf } from '../common/chainJob';

/** Saves so many frames, spread evenly, as pictures. */
export function framesJob(frameCount: number): ExportJob {
  const name = 'extracted_frame';
  let saved = 0;
  return {
    name,
    async make({ input, inputPath, signal, workPath, setProgress }) {
      const outputDir = workPath(name);
      await checkAndCreateDir(outputDir);
      const frames = await extractVideoFrames({
        ...{ inputPath, outputDir, frameCount, signal, quality: 2 },
        duration: clipOf(input).duration,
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
          () => saved++,
          () => {},
        );
      }
      if (!saved) throw new ExportNotice('导出成功，但保存到相册失败');
    },
    deliver: async () => `已保存 ${saved} 张图片到相册`,
  };
}
