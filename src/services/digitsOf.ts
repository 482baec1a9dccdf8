/** Returns the digits of a typed or pasted text. Chinese keyboards also enter full-width ones. */
export const digitsOf = (text: string): string => text.normalize('NFKC').replace(/\D/g, '');
