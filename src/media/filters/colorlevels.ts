/** Input (i) and output (o) levels for black and white, the same for all three colours. */
type Levels = Partial<Record<'omin' | 'omax' | 'imin' | 'imax', number>>;

export const colorlevels = (levels: Levels): string =>
  `colorlevels=${Object.entries(levels)
    .flatMap(([name, value]) =>
      ['r', 'g', 'b'].map((color) => `${color}${name}=${value.toFixed(3)}`),
    )
    .join(':')}`;
