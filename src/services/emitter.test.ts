/*
 * Pins down that an emission runs over the handlers present at its start: the first one removes
 * all, yet the second still hears "a", while "b" reaches nobody.
 */
import { expect, it } from 'vitest';
import { emitter } from './emitter';

it('calls all handlers, even if they unsubscribe meanwhile', () => {
  const heard: string[] = [];
  const second = (path: string) => heard.push(`second ${path}`);
  emitter.on('clipboardLinkParse', (path) => {
    emitter.off('clipboardLinkParse');
    heard.push(`first ${path}`);
  });
  emitter.on('clipboardLinkParse', second);
  emitter.on('clipboardLinkParse', second);
  // Takes away one of the two registrations, so "second a" is heard once.
  emitter.off('clipboardLinkParse', second);
  emitter.off('clipboardLinkParse', () => {});
  emitter.emit('clipboardLinkParse', 'a');
  emitter.emit('clipboardLinkParse', 'b');
  expect(heard).toEqual(['first a', 'second a']);
});
