import type {
  DownloadJobOptions,
  FileSystemEvents,
} from '../../../src/platform/contracts/FileSystem.ts';
import { fail } from '../fail.ts';
import { resolvePhoneFile } from '../folder.ts';
import { emit, onPagesGone, report } from '../socket.ts';
import { throttle } from '../throttle.ts';
import { failureMessage, isOffline } from './errors.ts';
import { transfer } from './transfer.ts';

interface Job {
  options: DownloadJobOptions;
  file: string;
  running?: AbortController;
  /** Resolves when the latest run has ended. */
  ended?: Promise<void>;
}

const jobs = new Map<number, Job>();
let last = 0;
// Downloads stop when the app closes, as on a phone.
onPagesGone(() => {
  for (const { running } of jobs.values()) running?.abort();
});

const tell = <K extends keyof FileSystemEvents>(event: K, data: FileSystemEvents[K]) =>
  emit(event, data);

function find(number: number): Job {
  const job = jobs.get(number);
  if (!job) throw fail('NO_JOB', `No download ${number}`);
  return job;
}

async function run(job: number, found: Job, running: AbortController): Promise<void> {
  // A stop at the last bytes may come too late, so that the run before has still completed.
  await found.ended;
  if (!jobs.has(job)) return;
  const { options, file } = found;
  let bytesWritten = 0;
  const progress = throttle(options.interval ?? 300, (contentLength: number) =>
    report('file_download_progress', { job, contentLength, bytesWritten }),
  );
  try {
    bytesWritten = await transfer({
      ...options,
      file,
      signal: running.signal,
      onBegin: (contentLength, source) =>
        tell('file_download_begin', { job, status: 200, contentLength, source }),
      onProgress(received, length) {
        bytesWritten = received;
        progress(length);
      },
    });
    tell('file_download_progress', { job, contentLength: bytesWritten, bytesWritten });
    tell('file_download_end', { job, status: 200, bytesWritten });
  } catch (error) {
    // A stopped job is kept, so that it can be resumed.
    if (running.signal.aborted) return;
    const { status } = error as { status?: number };
    const end = status ? { status } : { error: failureMessage(error), isOffline: isOffline(error) };
    tell('file_download_end', { job, bytesWritten, ...end });
  }
  jobs.delete(job);
}

function begin(number: number): void {
  const job = find(number);
  if (job.running?.signal.aborted === false) return;
  job.running = new AbortController();
  job.ended = run(number, job, job.running);
}

export const downloadJobs = {
  async download(options: DownloadJobOptions): Promise<number> {
    const file = await resolvePhoneFile(options.toFile);
    const job = ++last;
    jobs.set(job, { options, file });
    // Deferred, so that the app knows the job's number before its first event.
    setImmediate(begin, job);
    return job;
  },
  stopDownload(job: number): void {
    jobs.get(job)?.running?.abort();
  },
  resumeDownload: begin,
};
