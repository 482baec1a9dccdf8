import { address } from '../host/address.ts';
import { drawings } from './drawings.ts';

/** Address of a picture that the server draws on demand, with its size for whoever lays it out before it is loaded. */
export function picture(name: keyof typeof drawings, values: Record<string, string> = {}): string {
  const { width, height } = drawings[name];
  return `${address}/pictures/${name}.svg?${new URLSearchParams(values)}#width=${width}&height=${height}`;
}
