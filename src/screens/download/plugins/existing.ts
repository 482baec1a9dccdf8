import { exists } from '@/media/service';

/** Every step begins with this: its file may have been cleared away. */
export async function makeSureItExists(filePath: string): Promise<void> {
  if (!(await exists(filePath))) throw new Error('file not exist');
}
