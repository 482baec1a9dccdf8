import { module } from '../module.web';

/** Saves a canvas as a file of the phone: as JPEG or PNG, depending on the extension. */
export async function writeCanvas(
  canvas: HTMLCanvasElement,
  path: string,
  quality: number,
): Promise<void> {
  const type = /\.jpe?g$/i.test(path) ? 'image/jpeg' : 'image/png';
  const picture = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, type, quality),
  );
  if (!picture) throw new Error('图片过大，无法保存');
  const bytes = new Uint8Array(await picture.arrayBuffer());
  await module('FileSystem')?.writeBytes(path, bytes);
}
