import type { Account } from '../host/accounts.ts';
import { TaskFailure, type TaskFiles } from '../host/taskResults.ts';
import { mediaAddress } from '../media/make.ts';

const materials = [{ source_id: 1, source_url: mediaAddress('open/radio.mp3') }];

/** The file of a piece of music or a sound effect that this account may use. */
export async function materialFile(id: number, files: TaskFiles, _account: Account) {
  const material = materials.find(({ source_id }) => source_id === id);
  if (!material) throw new TaskFailure('所选的音乐或音效已不存在');
  return files.fetchSource(material.source_url);
}
