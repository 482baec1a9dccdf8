import { generateUID, toUri } from '@/media';
import type { ClipList } from '@/tools/common/clips/ClipList';
import type { Size } from '@/tools/common/geometry';
import { hasSize } from '@/tools/common/geometry';
import type { InputFile } from '@/tools/common/visit/InputFile';
import type { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { measureImage } from './ImageTool';

/** One of the pictures of a tool that takes several. */
export interface Picture {
  /** Its own, also when the same file is picked twice. */
  id: string;
  file: InputFile;
  /** As `Image` takes it. */
  uri: string;
  /** Pixels, upright. */
  size: Size;
}

/** Appends pictures in their order; those that cannot be read are left out, and the user hears of it. */
export async function addPictures<T extends Picture>(
  visit: ToolVisit,
  list: ClipList<T>,
  uris: readonly string[],
  complete: (picture: Picture) => T,
): Promise<void> {
  const { skipped } = await list.load(uris, async (uri) => {
    const file = visit.input(uri);
    const size = await measureImage(file);
    if (hasSize(size)) return complete({ id: generateUID(), file, uri: toUri(uri), size });
    file.close();
    return undefined;
  });
  if (skipped) visit.toast('无法加载图片');
}
