/** Names of the fields of this type in `T`, at any depth, and of the lists of it. */
type FieldsOf<T, Type> = T extends readonly (infer Item)[]
  ? FieldsOf<Item, Type>
  : T extends object
    ? {
        [Name in keyof T & string]-?: NonNullable<T[Name]> extends Type | readonly Type[]
          ? Name
          : FieldsOf<NonNullable<T[Name]>, Type>;
      }[keyof T & string]
    : never;

/**
 * Fields of a response that hold texts. The server may send a text of digits, such as the title
 * "2026", as a number, which the app could not trim or split. A name that stands for a number
 * elsewhere in the same response is refused by the compiler.
 */
export type TextFields<T> = readonly Exclude<FieldsOf<T, string>, FieldsOf<T, number>>[];

/**
 * Cleans up a response: removes null fields, so that default values apply, and null list items. A
 * cursor stays as it is, because it is sent back to the server.
 */
export function normalize(value: unknown, texts: readonly string[], name = ''): unknown {
  if (name.includes('cursor')) return value;
  if (typeof value === 'number') return texts.includes(name) ? String(value) : value;
  if (Array.isArray(value))
    return value.filter((item) => item !== null).map((item) => normalize(item, texts, name));
  if (typeof value !== 'object' || value?.constructor !== Object) return value;
  return Object.fromEntries(
    Object.entries(value)
      .filter(([, field]) => field !== null)
      .map(([field, content]) => [field, normalize(content, texts, field)]),
  );
}
