// There is no model here. FFmpeg crops and tints the source, to show that the request was right.
import { ON_WHITE } from '../../src/platform/videoFilters.ts';
import { extract } from '../extraction/extract.ts';
import type { Params } from '../host/routes.ts';
import { TaskFailure, type TaskFiles } from '../host/taskResults.ts';
import { generators } from './configs.ts';
import { duibiaoCopy, productCopy } from './copy.ts';

const LONG_SIDE = 960;
/**
 * One per picture: `variants` takes the first `count` of them, so a count above four would still
 * give four pictures.
 */
const tints = [
  'eq=saturation=1.5:contrast=1.08',
  'colorbalance=rm=.2:bm=-.2',
  'colorbalance=rm=-.15:bm=.2',
  'eq=saturation=.45,vignette',
];
/** Blurs the corner that usually has the watermark. */
const WITHOUT_CORNER =
  'split[whole][copy];[copy]crop=iw/4:ih/10:iw-ow:ih-oh,gblur=sigma=20[corner];[whole][corner]overlay=W-w:H-h';

/**
 * Builds the filter that fills a frame of the requested ratio and crops the rest. For 3:4 the unit
 * is 240 and the frame 720×960; with a zoom of 1.5 the picture is first scaled to cover 1080×1440,
 * so the crop shows a closer detail.
 */
function framing(ratio: unknown, zoom: number): string {
  // The skipped first element is the whole match. Without a match the array is empty, and the
  // defaults make a square.
  const [, across = 1, down = 1] = /^([1-9]\d?):([1-9]\d?)$/.exec(String(ratio))?.map(Number) ?? [];
  // An even unit keeps both sides even for whatever ratio. The rounding can move the long side
  // slightly away from LONG_SIDE.
  const unit = 2 * Math.round(LONG_SIDE / Math.max(across, down) / 2);
  const [width, height] = [across * unit, down * unit];
  return `scale=${width * zoom}:${height * zoom}:force_original_aspect_ratio=increase,crop=${width}:${height},setsar=1`;
}

/**
 * Collects the pictures of all tabs in order; sources without one vanish in the flattening. The
 * first picture becomes the cover, and the text is the first that isn't empty. A link without
 * pictures fails the task.
 */
async function parseLink(link_url: unknown) {
  const { info_list } = await extract({ content: link_url });
  const tabs = (info_list ?? []) as { source_list?: { image_url?: string; text?: string }[] }[];
  const sources = tabs.flatMap((tab) => tab.source_list ?? []);
  const image_list = sources.flatMap((source) => source.image_url ?? []);
  if (!image_list.length) throw new TaskFailure('链接中没有可用的图片');
  return {
    link_url,
    image_list,
    cover_url: image_list[0],
    text: sources.find(({ text }) => text)?.text,
  };
}

/**
 * `kind` must be a key of `generators`, because `variants` looks up its count without a check.
 */
export async function generate(kind: string, content: Params, files: TaskFiles) {
  // Simulates an incomplete response of a model, with nil, empty and missing fields.
  if (Object.values(content).some((value) => /(^|\/)bare$/.test(String(value)))) {
    // Returns before the link is parsed or a source fetched, so this case needs neither.
    return { result: { image: null, fengmian: [], biaoti: null, neirong: {} } };
  }
  const link_parse = content.link_url ? await parseLink(content.link_url) : undefined;
  // A picture in the request takes precedence over the cover found through the link, but the link
  // is parsed in both cases.
  const source = await files.fetchSource(content.image ?? link_parse?.cover_url);
  const make = (name: string, filter: string) =>
    files.produce(`${name}.jpg`, [
      ...['-i', source, '-vf', `${ON_WHITE},format=rgb24,${filter}`],
      ...['-frames:v', '1', '-q:v', '3'],
    ]);
  // Makes the pictures concurrently, yet returns them in the order of the tints, named from 1 as
  // in cover-1.
  const variants = (name: string, zoom = 1) =>
    Promise.all(
      tints
        .slice(0, generators[kind]!.count)
        .map((tint, index) =>
          make(`${name}-${index + 1}`, `${framing(content.ratio, zoom)},${tint}`),
        ),
    );

  // The suffix is tested first because these kinds yield a single picture instead of an array. A
  // product gets its count twice, four covers and then four closer shots, plus the text.
  async function resultOfKind() {
    if (kind.endsWith('qushuiyin')) return { image: await make('clean', WITHOUT_CORNER) };
    if (kind === 'duibiaotuwen') return { image: await variants('cover'), ...duibiaoCopy() };
    if (kind !== 'product') return { image: await variants('image') };
    return {
      fengmian: await variants('cover'),
      chanpin: await variants('product', 1.5),
      ...productCopy(String(content.other ?? '')),
    };
  }
  return { content: { ...content, link_parse }, result: await resultOfKind() };
}
