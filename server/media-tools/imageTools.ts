// Picture tools with an immediate response. FFmpeg replaces their models.
import { randomBytes } from 'node:crypto';
import { readFile, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';
import { readablePicture } from '../../phone/host/ffmpeg/picture.ts';
import { ON_WHITE } from '../../src/platform/videoFilters.ts';
import { caller } from '../host/accounts.ts';
import { charge, refund } from '../host/credits.ts';
import { ApiError, type Params } from '../host/routes.ts';
import { resolveTaskEnd } from '../host/taskEnds.ts';
import { ensureResult, readResult, type TaskFiles } from '../host/taskResults.ts';
import { pictureStyles } from '../samples/entrances.ts';

/**
 * Buffer.from skips characters that aren't base64 instead of throwing, so wrong input is noticed
 * only when the picture is read. Callers must go on with the returned path, not with the one
 * written here.
 */
async function store(files: TaskFiles, name: string, base64: unknown): Promise<string> {
  const path = files.pathOf(name);
  await writeFile(path, Buffer.from(String(base64), 'base64'));
  return readablePicture(path, dirname(path));
}

/**
 * Blurs the masked area and keeps all other pixels. Fails if the mask has another size than the
 * picture.
 */
async function erase({ image_base64, mask_base64 }: Params, files: TaskFiles) {
  const image = await store(files, 'image', image_base64);
  const mask = await store(files, 'mask', mask_base64);
  // The copy shrinks to a width of 20 and is enlarged again, so in a picture 1000 wide each small
  // pixel averages 50 columns. maskedmerge takes the blurred copy where the mask is white. It
  // treats each plane separately, hence gbrp for all inputs: in YUV, even a black mask has 128 in
  // its colour planes and would mix the colours.
  const graph = [
    '[0:v]format=gbrp,split[kept][copy]',
    '[copy]scale=20:-1:flags=area[small]',
    '[small][kept]scale2ref[blurred][picture]',
    '[1:v]format=gbrp[mask]',
    '[picture][blurred][mask]maskedmerge',
  ].join(';');
  const args = ['-i', image, '-i', mask, '-filter_complex', graph, '-compression_level', '1'];
  return files.produce('erased.png', args);
}

/** Cuts out an oval in the middle. */
async function cutOut({ image_url }: Params, files: TaskFiles) {
  // The square mask is 255 within 0.42 of its size from the centre and 0 outside. Stretched to the
  // picture, it becomes an oval: 840 by 420 in a picture of 1000 by 500.
  const graph = [
    "color=s=512x512,format=gray,geq='255*lt(hypot(X/W-.5,Y/H-.5),.42)'[oval]",
    `[0:v]${ON_WHITE}[whole]`,
    '[oval][whole]scale2ref[alpha][picture]',
    '[picture][alpha]alphamerge,format=rgba',
  ].join(';');
  const source = await files.fetchSource(image_url);
  // The colour source never ends by itself, so the output must be limited to one frame.
  const args = ['-i', source, '-filter_complex', graph, '-frames:v', '1'];
  return { image_url: await files.produce('cut-out.png', args) };
}

async function enhance({ image_base64, style }: Params, files: TaskFiles) {
  const chosen = pictureStyles.find(({ style_id }) => style_id === style);
  // An unknown or missing style doubles the size and sharpens: 300 by 200 becomes 600 by 400.
  const filter = chosen?.filter ?? 'scale=iw*2:ih*2:flags=lanczos,unsharp';
  const source = await store(files, 'image', image_base64);
  const args = ['-i', source, '-vf', `${ON_WHITE},${filter}`, '-frames:v', '1', '-q:v', '3'];
  await files.produce('enhanced.jpg', args);
  return { base64: await readFile(files.pathOf('enhanced.jpg'), 'base64') };
}

export async function processImage(params: Params) {
  const account = caller(params);
  const input = { ...(params.tool_params as Params) };
  // Comes before the charge, so that an error here costs nothing.
  const end = await resolveTaskEnd(account, {}, params);
  const paid = charge(account, 1, 'AI 图片处理');
  const id = `i${randomBytes(8).toString('hex')}`;
  const other = input.image_url ? cutOut : enhance;
  const tool = params.item_type === 'remove_watermark' ? erase : other;
  // With the end 'fail' no tool runs, so there is no result to read: a payment is refunded below
  // and the request fails.
  if (end !== 'fail') await ensureResult<unknown>(id, (files) => tool(input, files));
  const settled = readResult(id);
  if (settled && 'result' in settled) return settled.result;
  if (paid) refund(account, paid.id);
  throw new ApiError(500, settled?.reason ?? '图片处理失败');
}
