import { createElement, type ReactNode } from 'react';

const LONG = 2000;
/** Pieces of at least 500 characters, each ending at whitespace or punctuation. */
const PIECES = /.{500,}?(?=[\s，。！？；])|.+$/gsu;

/**
 * Splits a long text into spans. Browsers need quadratic time to lay out a long run of mixed
 * Chinese and Latin text: 15 s for a transcript of one hour.
 */
export const splitLongText = (text: ReactNode): ReactNode =>
  typeof text === 'string' && text.length > LONG
    ? text.match(PIECES)!.map((piece, key) => createElement('span', { key }, piece))
    : text;
