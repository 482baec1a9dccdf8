/*
 * Stands in for the phone's share sheet: files can be saved to the computer and text can be
 * copied. Each action is offered only if there is something for it, and either one answers
 * 'sharedAction', while cancelling answers 'closed'.
 */
import { Text, View } from 'react-native';
import { mediaUrl } from '../media.web';
import { FileIcon } from './FileIcon.web';
import { nameOf } from './files.web';
import { look } from './look.web';
import { Button, Frame } from './parts.web';
import type { Shown } from './shownDialog.web';

/** Downloads a file of the phone to the computer. */
function saveToComputer(path: string): void {
  // A link that is never added to the page is enough to start a download; its download attribute
  // proposes the phone's file name.
  const link = document.createElement('a');
  link.href = mediaUrl(`file://${path}`);
  link.download = nameOf(path);
  link.click();
}

export function ShareSheet({ data, answer }: Shown<'share'>) {
  const { files = [] } = data;
  // Empty parts are dropped, so a message without a URL gets no trailing line break. If both are
  // missing, the text and the copy button are left out. When there are files too, saving is the
  // main button instead of copying.
  const text = [data.message, data.url].filter(Boolean).join('\n');
  const copy = async () => {
    await navigator.clipboard.writeText(text).catch(() => {});
    answer('sharedAction');
  };
  const save = () => {
    files.forEach(saveToComputer);
    answer('sharedAction');
  };
  return (
    <Frame title="分享" close={() => answer('closed')}>
      <Text style={look.title}>{data.title || '分享'}</Text>
      {files.map((path) => (
        <View key={path} style={look.row}>
          <FileIcon path={path} />
          <Text numberOfLines={1} style={[look.text, { flex: 1 }]}>
            {nameOf(path)}
          </Text>
        </View>
      ))}
      {!!text && (
        <Text numberOfLines={6} style={look.text}>
          {text}
        </Text>
      )}
      {files.length > 0 && <Button main text="保存到这台电脑" onPress={save} />}
      {!!text && <Button main={!files.length} text="复制" onPress={copy} />}
      <Button text="取消" onPress={() => answer('closed')} />
    </Frame>
  );
}
