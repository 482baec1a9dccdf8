/*
 * Lets the user pick a document: asks through a host dialog, resolves the answered address to a
 * path on disk, and describes that file to the app.
 */
import { stat } from 'node:fs/promises';
import { basename, extname } from 'node:path';
import type { Documents } from '../../src/platform/contracts/Documents.ts';
import { mimeTypes } from '../../src/platform/mimeTypes.ts';
import { contentUri, locate } from '../host/addresses.ts';
import { ask } from '../host/dialogs.ts';
import { implement } from '../host/modules.ts';

export default implement<Documents>({
  async pick(options) {
    const answer = await ask('documents', options);
    // Closing the dialog is a normal outcome, so it gives null instead of an error.
    if (answer === 'closed') return null;
    const path = await locate(answer.uri);
    // The type loses its parameters, so "text/plain; charset=utf-8" becomes "text/plain". It is
    // undefined for an ending that the table lacks.
    return {
      uri: contentUri('documents', path),
      name: basename(path),
      size: (await stat(path)).size,
      type: mimeTypes[extname(path).toLowerCase()]?.replace(/;.*/, ''),
    };
  },
});
