/*
 * Simulates ads: loading succeeds at once, and showing opens a dialog whose outcome decides which
 * event the app receives. The set of loaded formats connects the two steps and answers the
 * readiness queries.
 */
import type {
  AdEventName,
  RNGroMoreAd,
  TestBanner,
} from '../../src/platform/contracts/RNGroMoreAd.ts';
import { ask } from '../host/dialogs.ts';
import { service } from '../host/services.ts';
import { emit } from '../host/socket.ts';

type Format = 'Video' | 'Chaping';

const loaded = new Set<Format>();
const report = (eventType: AdEventName) => emit('gromore-ad-event', { eventType });

function load(format: Format): void {
  loaded.add(format);
  report(`on${format}PreloadSuccess`);
}

async function show(format: Format): Promise<void> {
  // An ad counts as used as soon as it is shown, so the app must load again before the next one is
  // ready.
  loaded.delete(format);
  const outcome = await ask('ad', { format });
  // For Video, watched gives onVideoAdClosed, fail gives onVideoError and any other outcome gives
  // onVideoSkipped.
  if (outcome === 'watched') report(format === 'Video' ? 'onVideoAdClosed' : 'onChapingClosed');
  else report(`on${format}${outcome === 'fail' ? 'Error' : 'Skipped'}`);
}

/** Test ads, whose viewer chooses how they end. */
export default service<RNGroMoreAd & TestBanner>({
  loadVideoAd: () => load('Video'),
  showVideoAd: () => void show('Video'),
  isVideoAdReady: () => loaded.has('Video'),
  loadChapingAd: () => load('Chaping'),
  showChapingAd: () => void show('Chaping'),
  isChapingAdReady: () => loaded.has('Chaping'),
  showSplashAd: () => void ask('ad', { format: 'Splash' }),
  reportBanner: report,
});
