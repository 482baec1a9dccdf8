const whole = (value: unknown, otherwise: number) =>
  Number.isInteger(value) && Number(value) > 0 ? Number(value) : otherwise;

/**
 * Returns a page of a list, which is the first one without a cursor. The app sends the cursor of a
 * response back unchanged, so it has the number of the next page and keeps all filters.
 */
export function pageOf<T>(items: readonly T[], cursor: unknown, pageSize = 10) {
  const asked = (typeof cursor === 'object' ? { ...cursor } : {}) as Record<string, unknown>;
  const index = whole(asked.page_index, 1);
  const page_count = whole(asked.page_count, pageSize);
  const end = index * page_count;
  return {
    list: items.slice(end - page_count, end),
    cursor: { ...asked, page_index: index + 1, page_count, is_more: end < items.length },
  };
}
