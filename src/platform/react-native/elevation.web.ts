/*
 * Turns `elevation` into a CSS `boxShadow`. `StyleSheet.create` does so once, when styles are
 * defined, and `withShadow` does it for styles passed at render. Both leave a style alone if it
 * already names a shadow, so what `create` has extended is not extended again.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet as Base } from 'react-native-web';

type Style = StyleProp<ViewStyle>;

/** The shadow that Android renders for this elevation. */
const shadowOf = (elevation: number): string =>
  elevation > 0
    ? `0px ${elevation / 2}px ${elevation * 1.5}px rgba(0,0,0,0.18), 0px 0px ${elevation / 2}px rgba(0,0,0,0.08)`
    : 'none';

/**
 * Elevation 0 counts as well: it gives the string `none`, which is truthy, so the result no longer
 * lacks a shadow.
 */
const lacksShadow = (style: ViewStyle) =>
  typeof style.elevation === 'number' && !style.boxShadow && !style.shadowColor;

/**
 * Searches nested arrays; null and false entries count as not raised.
 */
function isRaised(style: unknown): boolean {
  if (Array.isArray(style)) return style.some(isRaised);
  return !!style && typeof style === 'object' && lacksShadow(style as ViewStyle);
}

/** Adds the shadow for `elevation` to an inline style. */
export function withShadow<S extends Style>(style: S): S {
  if (!isRaised(style)) return style;
  // Flattening lets the last elevation win: 2 followed by 6 gives 6, hence `0px 3px 9px` for the
  // first shadow.
  const { elevation } = Base.flatten(style as ViewStyle);
  return [style, { boxShadow: shadowOf(elevation ?? 0) }] as unknown as S;
}

/**
 * The library's object is the prototype, so `flatten` and the rest stay reachable while only
 * `create` differs.
 */
export const StyleSheet = Object.assign(Object.create(Base) as typeof Base, {
  create<T extends Record<string, object>>(styles: T): T {
    const raised = Object.entries(styles).map(([name, style]) => {
      const view = style as ViewStyle;
      return [
        name,
        view && lacksShadow(view) ? { ...view, boxShadow: shadowOf(view.elevation!) } : style,
      ];
    });
    return Base.create(Object.fromEntries(raised)) as T;
  },
});
