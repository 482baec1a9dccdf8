/*
 * Lets the user pick one document, either from the phone's folders or from the computer. Both ways
 * end in the same answer, a file URI with the file's name.
 */
import { View } from 'react-native';
import { FileBrowser } from './FileBrowser.web';
import { nameOf, storage } from './files.web';
import { Button } from './parts.web';
import { receiveFiles } from './receive.web';
import type { Shown } from './shownDialog.web';

export function DocumentPicker({ data: { types }, answer }: Shown<'documents'>) {
  const pick = (path: string) => answer({ uri: `file://${path}`, name: nameOf(path) });
  // Stores the computer's file in the folder on view, then picks it. If nothing was received, the
  // picker stays open.
  const receive = async (folder: string) => {
    const [path] = await receiveFiles(folder, { types });
    if (path) pick(path);
  };
  return (
    <FileBrowser
      title="选择文件"
      start={`${storage}/Download`}
      types={types}
      close={() => answer('closed')}
      onPress={({ path }) => pick(path)}
      actions={(folder) => (
        <View style={{ padding: 16 }}>
          <Button text="从这台电脑选择" onPress={() => receive(folder)} />
        </View>
      )}
    />
  );
}
