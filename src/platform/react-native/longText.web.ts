import { createElement, type ReactNode } from 'react';

const LONG = 2000;
/** At least 500 characters, up to the next sign at which no letters join. */
const PIECES = /.{500,}?(?=[\s，。！？；])|.+$/gsu;

/**
 * A browser lays out one run of Chinese and Latin letters in a time that grows with the square of its length:
 * 15 s for an hour of speech. In pieces it looks the same and takes a moment.
 */
export const inPieces = (text: ReactNode): ReactNode =>
  typeof text === 'string' && text.length > LONG
    ? text.match(PIECES)!.map((piece, key) => createElement('span', { key }, piece))
    : text;
