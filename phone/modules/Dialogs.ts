/*
 * Passes the app's answers to dialogs on to the host's dialog code.
 */
import type { Dialogs } from '../../src/platform/contracts/Dialogs.ts';
import { answer } from '../host/dialogs.ts';
import { implement } from '../host/modules.ts';

export default implement<Dialogs>({ answer });
