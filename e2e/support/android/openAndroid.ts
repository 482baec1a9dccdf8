/*
 * Starts a phone in a temporary folder, wires it to a JavaScript engine with a replaced native
 * side, and runs the app there. Events from the phone's socket go into the engine, while the app's
 * calls go back through the native modules. Each call of `openAndroid` has its own phone, engine
 * and folder, which the caller must release by `close`.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startPhone } from '../../../phone/testing/phone.ts';
import { ensureAndroidBuilt } from '../../../scripts/androidTest.mjs';
import { name } from '../../../src/app/descriptor.ts';
import type { DialogKind } from '../../../src/platform/contracts/Dialogs.ts';
import { unpack } from '../../../src/platform/frames.web.ts';
import { createNativeModules } from './nativeModules.ts';
import { createNetworking } from './networking.ts';
import { createRuntime } from './runtime.ts';
import { createShadowTree } from './shadowTree.ts';
import { createUser } from './user.ts';
import { createViewEvents } from './viewEvents.ts';

interface Message {
  event?: string;
  data: { id: number; kind: DialogKind };
}

/** Runs the bundle that is built for Android, with a local phone of its own. */
export async function openAndroid() {
  const bundle = await ensureAndroidBuilt();
  const folder = mkdtempSync(join(tmpdir(), 'android-'));
  const phone = await startPhone(folder);
  const runtime = createRuntime();
  const { emit, errors } = runtime;

  phone.socket.on('message', (frame: Buffer, isBinary) => {
    const { event, data } = unpack(isBinary ? frame : frame.toString()) as Message;
    // A message without an event name is ignored.
    if (event !== 'dialog_open') return event && emit(event, data);
    // There is no page to show system dialogs, so answer them here.
    phone.call('Dialogs', 'answer', data.id, data.kind === 'permission' ? 'granted' : 'closed');
  });

  // The tree and the view events need each other. The arrow function reads `reportViews` only
  // after a commit, when it is set; passing it directly would throw, since it is not initialized
  // yet.
  const tree = createShadowTree(runtime, () => reportViews());
  const reportViews = createViewEvents(tree);
  const networking = createNetworking(runtime);
  runtime.run(bundle, name, {
    nativeModuleProxy: createNativeModules(runtime, phone, tree, networking),
    nativeFabricUIManager: tree.nativeFabricUIManager,
  });
  return {
    ...createUser(tree, runtime, networking.isBusy),
    errors,
    folder: phone.folder,
    call: phone.call,
    // The phone must have stopped before its folder is deleted.
    async close() {
      await phone.kill();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}
