const MAX_WITHOUT_PROGRESS_MS = 45_000;
/** A server that asks for a longer wait is as good as gone. */
const MAX_RETRY_AFTER_MS = 120_000;
/** The app hands a failed download to its next engine at once. */
const HANDOVER_MS = 1000;

type Failure = Error & { retryAfterMs?: number };

/** Why transfers were given up a moment ago, by their partial files. */
const justFailed = new Map<string, Failure>();

/**
 * When to ask a server again, and when to give it up. The engines share the tries: whichever takes a
 * download over gets one short try, not the whole series again.
 */
export class RetryPolicy {
  private failures = 0;
  private lastProgress = Date.now();
  private inherited?: Failure;

  constructor(
    private readonly key: string,
    /** The most bytes that were ever there. */
    private furthest: number,
  ) {
    this.inherited = justFailed.get(key);
    // The server has said that it is not to be asked yet.
    if (this.inherited?.retryAfterMs) throw this.inherited;
  }

  /** How long the next answer may take, when that is less than usual. */
  get timeoutMs(): number | undefined {
    return this.inherited && 5000;
  }

  noteProgress(size: number): void {
    if (size <= this.furthest) return;
    this.furthest = size;
    this.lastProgress = Date.now();
    this.inherited = undefined;
    // The failure that ends a fruitful try does not count.
    this.failures = -1;
  }

  /** Milliseconds to wait before the next try; throws the failure when there is to be none. */
  delayAfter(failure: Failure): number {
    const { retryAfterMs = 0 } = failure;
    this.failures++;
    // A server that was never reached is given up sooner than one that is away for a while.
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
