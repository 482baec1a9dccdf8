/*
 * The default export offers answerNext and openRoute while PHONE_TESTING is exactly 1; with
 * another value or none it is undefined.
 */
import type { Testing } from '../../src/platform/contracts/Testing.ts';
import { answerNext } from '../host/dialogs.ts';
import { implement } from '../host/modules.ts';
import { emit } from '../host/socket.ts';

const openRoute: Testing['openRoute'] = (name, params) =>
  emit('open_route', { name, params: params ?? undefined });

export default process.env.PHONE_TESTING === '1'
  ? implement<Testing>({ answerNext, openRoute })
  : undefined;
