export { mimeTypes } from '../../src/platform/mimeTypes.ts';
