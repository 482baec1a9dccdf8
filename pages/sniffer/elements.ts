/*
 * Collects media addresses from the elements of a page and hands them to `report`. `scan` covers a
 * node and everything inside it, `scanInside` only what is inside, and `capture` a media element
 * that is in use. Addresses may be missing, and the same element may be met many times, because
 * `report` ignores both empty values and repeats.
 */
import { report, reportPoster } from './report';

type Sourced = Element & { src?: string; currentSrc?: string };

const MEDIA = 'video, audio, source, img';
const VOICES = 'mpvoice, mp-common-mpaudio';

/**
 * The browser resolves `src` and `currentSrc` to absolute URLs. `data-src` comes as it was
 * written, so `report` drops a relative one.
 */
const addressesOf = (element: Sourced) => [
  element.src,
  element.currentSrc,
  element.getAttribute('data-src'),
];

function pairPoster(video: Element): void {
  const poster = video.getAttribute('poster');
  const source = video.querySelector('source');
  // Takes the first address that isn't empty, with the video's own before those of its first
  // source.
  const address = [...addressesOf(video), ...(source ? addressesOf(source) : [])].find(Boolean);
  if (poster && address) reportPoster(address, poster);
}

/** Articles on WeChat identify a sound only by its id. */
function reportVoice(id: string | null): void {
  const { __mediaSnifferVoiceHost: host } = window as { __mediaSnifferVoiceHost?: string };
  // The id alone is no address, so nothing is reported until the page's window has a host.
  if (id && host) report(`https://${host}/voice/getvoice?mediaid=${id}`);
}

function inspect(element: Element): void {
  if (element.matches(MEDIA)) addressesOf(element).forEach(report);
  if (element.matches('video')) pairPoster(element);
  if (element.matches(VOICES)) reportVoice(element.getAttribute('voice_encode_fileid'));
  if (element.matches(`${VOICES}, qqmusic`)) {
    // `||` also goes on to `data-src` when `src` is empty.
    report(element.getAttribute('src') || element.getAttribute('data-src'));
  }
}

export function scanInside(root: ParentNode): void {
  for (const element of root.querySelectorAll(`${MEDIA}, ${VOICES}, qqmusic`)) {
    inspect(element);
    if (element.matches('qqmusic')) reportVoice(element.getAttribute('mid'));
  }
}

export function scan(node: Node): void {
  // Added nodes include text and comments, which have no attributes to look at.
  if (!(node instanceof Element)) return;
  inspect(node);
  scanInside(node);
}

/** Reports the URLs of a video or audio element and its sources. */
export function capture(media: Element): void {
  for (const element of [media, ...media.querySelectorAll('source')]) {
    addressesOf(element).forEach(report);
  }
  if (media.matches('video')) pairPoster(media);
}
