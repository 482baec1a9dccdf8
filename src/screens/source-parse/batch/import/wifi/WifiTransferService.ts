/*
 * Runs the upload server through the native module and publishes its state as MobX observables for
 * the guide page. `start` and `stop` go through one promise queue, so each sees the finished
 * result of the call before it. `open` does the actual starting and sets the observables last,
 * while `cleanup` resets them after a stop or a failed start. Both the server and the state are
 * shared by the whole app through one instance.
 */
import { makeAutoObservable, runInAction } from 'mobx';
import { checkAndCreateDir } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { mimeTypes } from '@/platform/mimeTypes';
import { module } from '@/platform/module';
import type { Subscription } from '@/platform/moduleTypes';
import { showToast } from '@/services/overlays';
import { DEFAULT_WIFI_UPLOAD_PAGE_CONFIG, type WifiUploadPageConfig } from './pageConfig';
import { getUploadPageHtml } from './uploadPage';

/** Converts the value of an `accept` attribute to file extensions. */
function acceptedEndings(accept: string): string[] {
  const endings = accept.split(',').flatMap((entry) => {
    const name = entry.trim().toLowerCase();
    if (name.startsWith('.')) return name;
    const kind = name.replace('*', '');
    return Object.keys(mimeTypes).filter((ending) => mimeTypes[ending]!.startsWith(kind));
  });
  // Several entries can yield the same ending.
  return [...new Set(endings)];
}

const PORT = 8080;

/**
 * Either module can be absent, which `open` turns into a failed start.
 */
const server = module('UploadServer');
const system = module('System');

export type FileUploaded = (path: string, fileName: string) => void;

/** IP addresses that other devices cannot reach. */
const isOutOfReach = (address: string) => /^(0\.0\.0\.0|127\..*|localhost|::1?)?$/i.test(address);

/** An HTTP server that receives files from the browsers of other devices on the same network. */
class WifiTransfer {
  isRunning = false;
  ipAddress = '';
  /** URL to open on the other device. */
  serverUrl = '';
  private receiving: Subscription | undefined;
  private queue: Promise<void> = Promise.resolve();

  constructor() {
    // The subscription and the queue are bookkeeping that no view shows, so they are not
    // observable. `autoBind` lets methods be passed around without losing `this`.
    makeAutoObservable<this, 'receiving' | 'queue'>(
      this,
      { receiving: false, queue: false },
      { autoBind: true },
    );
  }

  /** Does nothing if the server is already running: the first callback stays active. */
  start(
    onFileUploaded: FileUploaded,
    { pageConfig = DEFAULT_WIFI_UPLOAD_PAGE_CONFIG }: { pageConfig?: WifiUploadPageConfig } = {},
  ): Promise<void> {
    return this.enqueue(async () => {
      // Checked inside the queued work, not at the call, so a `stop` queued earlier has already
      // taken effect.
      if (this.isRunning) return;
      try {
        await this.open(onFileUploaded, pageConfig);
      } catch {
        showToast('服务启动失败，请重试');
        // Removes the listener if the server failed to start after subscribing.
        this.cleanup();
      }
    });
  }

  stop(): Promise<void> {
    return this.enqueue(async () => {
      if (!this.isRunning) return;
      // A failure is ignored so that `cleanup` still runs.
      await server?.stop().catch(() => {});
      this.cleanup();
    });
  }

  cleanup(): void {
    this.receiving?.remove();
    this.receiving = undefined;
    this.isRunning = false;
    this.serverUrl = '';
  }

  /** Queues the calls, so that `stop` also works while the server is starting. */
  private enqueue(work: () => Promise<void>): Promise<void> {
    // Work must not reject: `then` would skip everything queued afterwards. That is why `start`
    // and `stop` catch failures themselves.
    this.queue = this.queue.then(work);
    return this.queue;
  }

  private async open(onFileUploaded: FileUploaded, config: WifiUploadPageConfig): Promise<void> {
    if (!server || !system) throw new Error('This phone cannot receive files');
    const folder = `${fileSystem.constants.cacheDir}/wifi-upload`;
    if (!(await checkAndCreateDir(folder))) throw new Error('No folder for received files');
    const address = await system.localAddress();
    if (isOutOfReach(address)) throw new Error('The phone is in no network');
    // Subscribes before the server starts, so that no early upload is missed.
    this.receiving = server.on('upload_received', ({ path, fileName }) =>
      onFileUploaded(path, fileName),
    );
    const page = getUploadPageHtml(config);
    await server.start({ port: PORT, page, folder, accept: acceptedEndings(config.accept) });
    // After an `await` the code is outside the MobX action. Setting the values together also keeps
    // observers from seeing a running server without its URL.
    runInAction(() => {
      this.ipAddress = address;
      this.serverUrl = `http://${address}:${PORT}`;
      this.isRunning = true;
    });
  }
}

export const WifiTransferService = new WifiTransfer();
