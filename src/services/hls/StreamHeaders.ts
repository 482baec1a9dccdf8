import type { DownloadSource } from '@/platform/contracts/FileSystem';
import { headersFor, withCookies } from '../downloadHeaders';
import { originOf } from '../webAddresses';

/** Request headers for the files of a stream. Each server only receives those meant for it. */
export class StreamHeaders {
  /** Cookies set by the servers, by origin and name: some require them for the segments. */
  private readonly cookies = new Map<string, Map<string, string>>();

  constructor(
    private readonly streamUrl: string,
    private readonly headers?: Record<string, string>,
  ) {}

  keepCookies({ url, cookies = [] }: DownloadSource): void {
    const kept = this.cookies.get(originOf(url)) ?? new Map<string, string>();
    for (const cookie of cookies) kept.set(cookie.split('=')[0]!, cookie);
    this.cookies.set(originOf(url), kept);
  }

  for(url: string): Record<string, string> {
    const set = [...(this.cookies.get(originOf(url))?.values() ?? [])];
    return withCookies(headersFor(url, this.streamUrl, this.headers), set);
  }
}
