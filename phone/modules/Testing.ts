import type { Testing } from '../../src/platform/contracts/Testing.ts';
import { answerNext } from '../host/dialogs.ts';
import { implement } from '../host/modules.ts';

export default process.env.PHONE_TESTING === '1' ? implement<Testing>({ answerNext }) : undefined;
