/**
 * Sends findings to the React Native app as JSON messages. Two sets remember what was sent for as
 * long as the page lives, so the callers needn't avoid repeats. Without the app's channel, a
 * message is dropped silently.
 */
type Channel = { ReactNativeWebView?: { postMessage(text: string): void } };

const reported = new Set<string>();
const paired = new Set<string>();

/** An error in here must not affect the page. */
export function quietly(work: () => void): void {
  try {
    work();
  } catch {}
}

const post = (message: object) =>
  quietly(() => (window as Channel).ReactNativeWebView?.postMessage(JSON.stringify(message)));

/** Reports each absolute URL once. */
export function report(url: unknown): void {
  if (typeof url !== 'string' || !/^(http:\/\/.|https:\/\/)/.test(url) || reported.has(url)) return;
  reported.add(url);
  post({ interceptUrl: url });
}

export function reportPoster(videoSrc: string, posterUrl: string): void {
  // The key holds both addresses, so a poster shared by two videos is sent for each of them,
  // although `report` sends its URL once.
  const pair = `${videoSrc}|${posterUrl}`;
  if (paired.has(pair)) return;
  paired.add(pair);
  report(posterUrl);
  post({ videoPoster: { videoSrc, posterUrl } });
}
