import { makeAutoObservable } from 'mobx';
import { ffmpeg, NoOutputError, saveToAlbum } from '@/media/service';
import { overlays } from '@/services/overlays';
import { workPath } from '../../workFiles';

/** To be handed on to the operation that makes the file. */
export interface ExportFiles {
  inputPath: string;
  outputPath: string;
  /** Nothing begins any more once the user has left. */
  since: number;
  /** Milliseconds of output so far. */
  onProgress(milliseconds: number): void;
}

export interface ExportJob {
  /** Begins the file's name, e.g. "cropped_video". */
  name: string;
  extension?: string;
  /** Milliseconds that the file will last, when that is not as long as the video. */
  length?: number;
  /** Comes before anything is read. */
  prepare?(): Promise<void>;
  make(files: ExportFiles): Promise<unknown>;
  /** Brings the file to the user and gives what he reads then; it goes to the album unless said otherwise. */
  deliver?(path: string): Promise<string>;
  /** What the user reads when `make` fails. */
  failure?: string;
}

/** Ends an export with a text of its own. */
export class ExportNotice extends Error {
  constructor(
    message: string,
    readonly type: 'error' | 'info' = 'error',
  ) {
    super(message);
  }
}

function noticeOf(error: unknown, { failure = '导出失败' }: ExportJob): ExportNotice {
  if (error instanceof ExportNotice) return error;
  return new ExportNotice(error instanceof NoOutputError ? '导出文件不存在' : failure);
}

export async function saveToPhotoAlbum(path: string, type?: 'photo'): Promise<string> {
  await saveToAlbum({ path, type }).catch(() => {
    throw new ExportNotice('导出成功，但保存到相册失败');
  });
  return '已保存到相册';
}

/** Makes a tool's file and tells the user how it went. */
export class VideoExport {
  isRunning = false;
  /** Percent; 100 when the file is there. */
  progress = 0;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /** Whether the user has the file. */
  async run(input: () => Promise<string | undefined>, job: ExportJob): Promise<boolean> {
    this.begin();
    const { message, type } = await this.make(input, job).then(
      (message) => ({ message, type: 'success' as const }),
      (error) => noticeOf(error, job),
    );
    this.end();
    overlays.showToast(message, { type });
    return type === 'success';
  }

  private begin(): void {
    this.isRunning = true;
    this.progress = 0;
  }

  private end(): void {
    this.isRunning = false;
  }

  private async make(input: () => Promise<string | undefined>, job: ExportJob): Promise<string> {
    const { name, extension = '.mp4', length = 0, deliver = saveToPhotoAlbum } = job;
    await job.prepare?.();
    const since = ffmpeg.moment();
    const inputPath = await input();
    if (!inputPath) throw new ExportNotice('无法处理视频文件');
    const outputPath = workPath(name, extension);
    const onProgress = (milliseconds: number) => {
      if (length > 0 && milliseconds > 0) {
        this.show(Math.min(99, Math.floor((milliseconds / length) * 100)));
      }
    };
    await job.make({ inputPath, outputPath, since, onProgress });
    this.show(100);
    return deliver(outputPath);
  }

  private show(percent: number): void {
    this.progress = percent;
  }
}
