export interface HttpOptions {
  method?: string;
  headers?: Record<string, string>;
  body?: string;
  signal?: AbortSignal;
}

export interface HttpAnswer {
  status: number;
  /**
   * Status text of the response; '' if the server sent none or the platform does not provide it.
   */
  statusText: string;
  headers: { get(name: string): string | null };
  text(): Promise<string>;
  /** The text as it arrives; chunks may end anywhere between two characters. */
  chunks(): AsyncIterable<string>;
}
