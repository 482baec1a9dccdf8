/*
 * Finds media among the URLs that a page requests. Answers seen by the proxy are filtered by
 * format, queued, identified at most four at a time, and reported to the app as one growing list.
 * All results belong to a run; starting or stopping aborts the old run, so its late results are
 * not reported.
 */
import type { RNWebViewSniffer } from '../../src/platform/contracts/RNWebViewSniffer.ts';
import { limitConcurrency } from '../../src/platform/limitConcurrency.web.ts';
import { traffic } from '../host/browser/proxy.ts';
import { implement } from '../host/modules.ts';
import { type Found, formatOf, identify } from '../host/sniffer/identify.ts';
import { emit, onPagesGone } from '../host/socket.ts';

/** Limit, because a page can request any number of URLs. */
const MAX_ADDRESSES = 5000;
/** Each event contains the whole list, so new media are collected for this long. */
const REPORT_MS = 150;

interface Run {
  /** In the order of the requests, not of the responses. */
  found: Map<string, Found | undefined>;
  stop: AbortController;
  timer?: NodeJS.Timeout;
}

const limited = limitConcurrency(4);
let run: Run | undefined;
let userAgent = '';

function report(of: Run): void {
  of.timer = undefined;
  const found = [...of.found.values()].filter((each) => each !== undefined);
  // Some URLs are only parts of another medium, so they are removed from the list. Parsing the URL
  // gives both sides a comparable spelling.
  const pieces = new Set(found.flatMap((each) => each.pieces));
  const items = found.map(({ item }) => item);
  const infos = JSON.stringify(
    items.filter(({ source_url }) => !pieces.has(new URL(source_url).href)),
  );
  // A timer can still fire after its run has been stopped or replaced.
  if (of === run) emit('ON_FOUND_MEDIA_EVENT_NAME', { infos });
}

function queue(url: string): void {
  const mine = run;
  if (!mine || mine.found.has(url) || mine.found.size >= MAX_ADDRESSES) return;
  // Reserves the position in the request order and prevents a second check of the same URL.
  // Setting the result later keeps that position.
  mine.found.set(url, undefined);
  limited(() => identify(url, { userAgent, signal: mine.stop.signal })).then(
    (found) => {
      mine.found.set(url, found);
      // The first find starts the timer and later ones join its report, until report clears it.
      if (found) mine.timer ??= setTimeout(report, REPORT_MS, mine);
    },
    // Try again when the page is reloaded.
    () => mine.found.delete(url),
  );
}

function onAnswer(url: string, type: string): void {
  if (formatOf(url, type)) queue(url);
}

function stopSniffer(): void {
  run?.stop.abort();
  run = undefined;
}
onPagesGone(stopSniffer);

export default implement<RNWebViewSniffer>({
  startSniffer() {
    stopSniffer();
    run = { found: new Map(), stop: new AbortController() };
  },
  stopSniffer,
  // Removing the listener first keeps repeated setups from handling each answer twice.
  setup: () => void traffic.off('answer', onAnswer).on('answer', onAnswer),
  deSetup: () => void traffic.off('answer', onAnswer),
  startLoadNewWeb: queue,
  addUrlToQueue: queue,
  updateUserAgent(value) {
    userAgent = value;
  },
});
