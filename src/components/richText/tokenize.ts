/**
 * Splits a rich text string into a flat list of tokens and leaves the matching of opening and
 * closing tags to the caller. `tokenize` goes through the matches of `tag` and emits the text
 * between them, so whatever does not match stays text. Names are lowercased, and character
 * references are decoded in text and attribute values alike.
 */
export type Token =
  | { kind: 'text'; text: string }
  | { kind: 'open'; name: string; attributes: Record<string, string>; closesItself: boolean }
  | { kind: 'close'; name: string };

// Without `<` outside of quotes, many tags that never end cannot each search the whole text.
const tag = /<!--[\s\S]*?-->|<(\/?)([a-z][^\s/<>]*)(?=[\s/>])((?:"[^"]*"|'[^']*'|[^'"<>])*)>/gi;
const attribute = /([^\s=/]+)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+)))?/g;
const reference = /&(#x[\da-f]+|#\d+|[a-z]+);/gi;
/**
 * A `Map` has no inherited keys, so `&constructor;` finds nothing and stays as written.
 */
const named = new Map(
  Object.entries({ amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: '\u00a0' }),
);

function decode(text: string): string {
  return text.replace(reference, (whole, name: string) => {
    if (name[0] !== '#') return named.get(name.toLowerCase()) ?? whole;
    const isHex = /^#x/i.test(name);
    const code = Number.parseInt(name.slice(isHex ? 2 : 1), isHex ? 16 : 10);
    // Above 0x10ffff `fromCodePoint` would throw, so such a reference stays as written, and so
    // does `&#0;`.
    return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : whole;
  });
}

function readAttributes(source: string): Record<string, string> {
  const found = [...source.matchAll(attribute)].map(
    ([, name, double, single, bare]) =>
      [name!.toLowerCase(), decode(double ?? single ?? bare ?? '')] as const,
  );
  // When an attribute occurs twice, the last one wins.
  return Object.fromEntries(found);
}

/**
 * Splits rich text into tags and text. Text that only resembles a tag, such as "1 < 2", stays text.
 */
export function tokenize(source: string): Token[] {
  const tokens: Token[] = [];
  // End of the last match, where the next piece of text begins.
  let at = 0;
  const textUpTo = (end: number) => {
    if (end > at) tokens.push({ kind: 'text', text: decode(source.slice(at, end)) });
  };
  for (const match of source.matchAll(tag)) {
    const [whole, slash, name, rest = ''] = match;
    textUpTo(match.index);
    at = match.index + whole.length;
    // A comment matches without a name. It yields no token, but `at` has already moved past it.
    if (!name) continue;
    if (slash) tokens.push({ kind: 'close', name: name.toLowerCase() });
    else {
      tokens.push({
        kind: 'open',
        name: name.toLowerCase(),
        attributes: readAttributes(rest),
        closesItself: /\/\s*$/.test(rest),
      });
    }
  }
  textUpTo(source.length);
  return tokens;
}
