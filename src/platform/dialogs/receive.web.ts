import { boot } from '../boot.web';
import { system } from '../react-native/phone.web';

/** Lets the user choose files of the computer and puts them into a folder of the phone; gives their paths. */
export async function receiveFiles(
  folder: string,
  { types = [], multiple = false }: { types?: string[]; multiple?: boolean },
): Promise<string[]> {
  const chosen = await choose(types.join(','), multiple);
  const received = await Promise.all(
    chosen.map(async (file) => {
      const place = new URLSearchParams({ folder, name: file.name });
      const answer = await fetch(`/phone/${boot.key}/file?${place}`, { method: 'PUT', body: file });
      if (answer.ok) return [await answer.text()];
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
