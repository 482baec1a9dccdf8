/** A caption and the hashtags that follow it. */
export function sliceTextTag(text: string): [body: string, tags: string] {
  const start = text.indexOf('#');
  return start < 0 ? [text, ''] : [text.slice(0, start), text.slice(start)];
}
