/*
 * Keeps the app's values in the system folder. The app receives all of them as constants and sends
 * changes through `write`.
 */
import type { KeyValue, KeyValueConstants } from '../../src/platform/contracts/KeyValue.ts';
import { systemDir } from '../host/folder.ts';
import { implement } from '../host/modules.ts';
import { openValues } from '../host/values.ts';

const values = openValues(systemDir);

export default implement<KeyValue, KeyValueConstants>({ write: values.write }, () => ({
  values: values.all(),
}));
