const MAX_WITHOUT_PROGRESS_MS = 45_000;
/** If the server asks for a longer wait, the download fails. */
const MAX_RETRY_AFTER_MS = 120_000;
/** How long a failure is remembered: the app tries its next download engine right after it. */
const HANDOVER_MS = 1000;

type Failure = Error & { retryAfterMs?: number };

/** The latest failures, by the path of the partial file. */
const justFailed = new Map<string, Failure>();

/**
 * Decides when to retry a download and when to give up. The app's download engines share the tries:
 * an engine that takes over a failed download gets one short try, not the whole series.
 */
export class RetryPolicy {
  private failures = 0;
  private lastProgress = Date.now();
  private inherited?: Failure;

  constructor(
    private readonly key: string,
    /** The most bytes received so far. */
    private furthest: number,
  ) {
    this.inherited = justFailed.get(key);
    // The server asked to wait: fail without asking it again.
    if (this.inherited?.retryAfterMs) throw this.inherited;
  }

  /** A shorter timeout for an engine that takes over a failed download; otherwise undefined. */
  get timeoutMs(): number | undefined {
    return this.inherited && 5000;
  }

  noteProgress(size: number): void {
    if (size <= this.furthest) return;
    this.furthest = size;
    this.lastProgress = Date.now();
    this.inherited = undefined;
    // The failure that ends a try with progress is not counted.
    this.failures = -1;
  }

  /** Returns the milliseconds to wait before the next try; throws `failure` to give up. */
  delayAfter(failure: Failure): number {
    const { retryAfterMs = 0 } = failure;
    this.failures++;
    // A server that never sent a byte is given up sooner than one that fails midway.
    const isSpent =
      this.failures > (this.furthest ? 8 : 3) ||
      (this.failures > 1 && Date.now() - this.lastProgress > MAX_WITHOUT_PROGRESS_MS);
    if (isSpent || this.inherited || retryAfterMs > MAX_RETRY_AFTER_MS) this.giveUp(failure);
    return Math.max(retryAfterMs, this.failures && Math.min(200 * 2 ** this.failures, 5000));
  }

  private giveUp(failure: Failure): never {
    const { key } = this;
    justFailed.set(key, failure);
    setTimeout(
      () => justFailed.get(key) === failure && justFailed.delete(key),
      HANDOVER_MS,
    ).unref();
    throw failure;
  }
}
