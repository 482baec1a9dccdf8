import { boot } from '../boot.web';
import { system } from '../react-native/phone.web';

/** Uploads a file to the phone and returns its path; undefined if the phone refuses it. */
export async function putFile(folder: string, name: string, body: Blob) {
  const place = new URLSearchParams({ folder, name });
  const answer = await fetch(`/phone/${boot.key}/file?${place}`, { method: 'PUT', body });
  return answer.ok ? answer.text() : undefined;
}

/**
 * Lets the user pick files on the computer, uploads them to a folder of the phone and returns their
 * paths.
 */
export async function receiveFiles(
  folder: string,
  { types = [], multiple = false }: { types?: string[]; multiple?: boolean },
): Promise<string[]> {
  const chosen = await choose(types.join(','), multiple);
  const received = await Promise.all(
    chosen.map(async (file) => {
      const path = await putFile(folder, file.name, file);
      if (path) return [path];
      void system?.toast(`${file.name} 无法放入手机`);
      return [];
    }),
  );
  return received.flat();
}

function choose(accept: string, multiple: boolean): Promise<File[]> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple });
  return new Promise((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])]);
    input.oncancel = () => resolve([]);
    input.click();
  });
}
