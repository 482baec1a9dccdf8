export interface HttpOptions {
  method?: string;
  headers?: Record<string, string>;
  body?: string;
  signal?: AbortSignal;
}

export interface HttpAnswer {
  status: number;
  /** The server's words for the status; empty where none came or the phone keeps them back. */
  statusText: string;
  headers: { get(name: string): string | null };
  text(): Promise<string>;
  /** The text as it arrives; cut anywhere between two characters. */
  chunks(): AsyncIterable<string>;
}
