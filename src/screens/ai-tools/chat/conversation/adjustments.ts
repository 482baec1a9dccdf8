/*
 * Turns the values of an adjust panel into a text for the server and a readable one for the user.
 */
import type { AdjustField, AdjustPanelConfig, AdjustValues } from '../types';

export const textOfAdjustments = (values: AdjustValues): string =>
  `__ADJUST_PARAMS__:${JSON.stringify(values)}`;

/**
 * An option with exactly this value gives its label; otherwise 5 with the unit `s` reads `5s`.
 */
const readable = ({ unit = '', options = [] }: AdjustField, value: number | string): string =>
  options.find((option) => option.value === value)?.label ?? `${value}${unit}`;

/** Lists the values with the labels of their fields, one a line. */
export const describeAdjustments = (panel: AdjustPanelConfig, values: AdjustValues): string =>
  (panel.fields ?? [])
    .flatMap((field) => {
      const value = values[field.id];
      return value === undefined ? [] : `${field.label ?? field.id}：${readable(field, value)}`;
    })
    .join('\n');
