/*
 * Walks through the phone's folders and hands a pressed file to its caller. The current folder is
 * the main state: changing it starts a read, whose result fills the list. Pressing a folder or
 * going up only sets that state, and the caller's extra buttons are rebuilt for the folder on
 * view.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { FlatList, Pressable, Text, View } from 'react-native';
import type { FileStat } from '../contracts/FileSystem';
import { FileIcon } from './FileIcon.web';
import { entriesOf, nameOf, sizeText, storage } from './files.web';
import { ink, look } from './look.web';
import { Button, Frame } from './parts.web';

interface Props {
  title: string;
  start: string;
  types?: string[];
  close(): void;
  /**
   * Called for files only; a pressed folder is opened by the browser itself.
   */
  onPress(file: FileStat): void;
  /** Buttons for the current folder. */
  actions?(folder: string): ReactNode;
}

const Row = ({ entry, onPress }: { entry: FileStat; onPress(): void }) => (
  <Pressable role="button" onPress={onPress} style={[look.row, { paddingVertical: 8 }]}>
    <FileIcon path={entry.path} isFolder={entry.isDirectory} />
    <View style={{ flex: 1 }}>
      <Text numberOfLines={1} style={look.text}>
        {entry.name}
      </Text>
      {!entry.isDirectory && (
        <Text style={look.small}>
          {sizeText(entry.size)} · {new Date(entry.modified).toLocaleString('zh-CN')}
        </Text>
      )}
    </View>
  </Pressable>
);

/** Lists the phone's folders and files, for the file manager and the document picker. */
export function FileBrowser({ title, start, types, close, onPress, actions }: Props) {
  const [folder, setFolder] = useState(start);
  // Undefined until the first read ends, which tells a list still being read from an empty one.
  const [entries, setEntries] = useState<FileStat[]>();
  useEffect(() => {
    // Cleared when the folder changes or the browser closes, so a slow read of an earlier folder
    // can't replace the newer list. A failed read shows as an empty folder.
    let current = true;
    entriesOf(folder, types).then(
      (found) => current && setEntries(found),
      () => current && setEntries([]),
    );
    return () => {
      current = false;
    };
  }, [folder]);
  const isTop = folder === storage;
  // Below the start folder, closing the frame goes up one level; at the start or outside it, it
  // closes the browser. The slash matters: with the start /a/Download, the sibling /a/Download2
  // must not count as inside.
  const isInsideStart = folder.startsWith(`${start}/`);
  const goUp = () => setFolder(folder.slice(0, folder.lastIndexOf('/')));
  return (
    <Frame kind="full" title={title} close={isInsideStart ? goUp : close}>
      <View style={[look.row, { padding: 16, borderBottomWidth: 1, borderColor: ink.line }]}>
        {!isTop && <Button text="上一级" onPress={goUp} />}
        <Text numberOfLines={1} style={[look.title, { flex: 1 }]}>
          {isTop ? title : nameOf(folder)}
        </Text>
        <Button text="关闭" onPress={close} />
      </View>
      <FlatList
        data={entries}
        keyExtractor={(entry) => entry.path}
        contentContainerStyle={{ padding: 16 }}
        renderItem={({ item }) => (
          <Row
            entry={item}
            onPress={() => (item.isDirectory ? setFolder(item.path) : onPress(item))}
          />
        )}
        ListEmptyComponent={<Text style={look.small}>{entries ? '没有文件' : '正在读取…'}</Text>}
      />
      {actions?.(folder)}
    </Frame>
  );
}
