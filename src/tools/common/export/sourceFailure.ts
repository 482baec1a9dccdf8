/*
 * Finds out whether an input is to blame for a failed export. The sources are tried in their
 * order, and the first culprit determines the message.
 */
import {
  canDecode,
  EmptyOutputError,
  FFmpegError,
  type MediaInput,
  type SourceCheck,
} from '@/media';
import { isStorageFull } from '@/services/storageFull';
import type { InputFile } from '../visit/InputFile';
import type { RunOptions } from '../visit/ToolVisit';
import { type ExportJob, ExportNotice, NOTHING_LEFT } from './exportJob';

interface Source {
  file: InputFile;
  input: MediaInput;
  check: Promise<SourceCheck>;
}

/**
 * Returns a message for the user if a job failed because of one of its sources, and otherwise the
 * error.
 */
export async function sourceFailure(
  error: unknown,
  sources: Source[],
  { unreadable }: ExportJob,
  run: RunOptions,
): Promise<unknown> {
  const isEmpty = error instanceof EmptyOutputError;
  // A cancelled run or a full storage says nothing about the sources, so such errors are returned
  // untouched.
  const hasFailed = error instanceof FFmpegError && !error.cancelled && !isStorageFull(error);
  if (!isEmpty && !hasFailed) return error;
  for (const [index, { file, input, check }] of sources.entries()) {
    const { type, texts } = file.kind;
    if (!(await canDecode(input, run)))
      return new ExportNotice(unreadable?.(index) ?? texts.unreadable);
    // Damage only explains an output that is empty. After any other failure, a source that can be
    // decoded is not blamed.
    if (isEmpty && !(await check).isWhole) return new ExportNotice(NOTHING_LEFT[type]);
  }
  return error;
}
