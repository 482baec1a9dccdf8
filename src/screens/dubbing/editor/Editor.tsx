/*
 * Hosts the script editor, a web page built from a bundled script, and connects it with the app.
 * Commands go from the owner's `ref` through an `EditorLink` into the page; events come back as
 * JSON messages, which `hear` passes to the link or to the matching callback. The link is usable
 * as a page connection after the `ready` event, and unmounting disconnects it.
 */
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebPage, type WebPageHandle } from '@/platform/views';
import { $styles, colors } from '@/theme';
import { RetryLink } from '../components/RetryLink';
import { rememberCopy } from './copiedScript';
import { type EditorHandle, EditorLink, refuseInsertion } from './EditorLink';
import type { EditorEvent } from './protocol';

export const SCRIPT_PLACEHOLDER = `在这里输入或粘贴要配音的内容...
👉 小技巧：
1、如有遇到发音不正确的文字，可用相同发音的字代替
2、规范使用标点符号，配音更准确
3、将主播 [保存为模板] 方便下次取用；模板列表左滑可删除、编辑
`;

interface Props {
  ref?: Ref<EditorHandle>;
  color?: string;
  placeholder?: string;
  placeholderColor?: string;
  /** Maximum length of the tagged text. Input beyond it is cut off. */
  limit?: number;
  onOverflow?(): void;
  onFocus?(): void;
  onBlur?(): void;
  /** Receives the whole tagged text with its final line break, or '' for an empty editor. */
  onTextChange?(text: string): void;
  /** The page is empty and ready for commands. */
  onWebviewLoad?(): void;
  onInsertLineBreak?(index: number): void;
}

/**
 * The import is dynamic, so the script is loaded when an editor is mounted and a failure can be
 * caught and retried.
 */
async function loadPage(): Promise<{ html: string }> {
  const { default: script } = await import('@/platform/pages/script-editor');
  const head = '<meta charset="utf-8"><meta name="viewport" content="width=device-width">';
  return { html: `<!doctype html><html><head>${head}</head><body><script>${script}</script>` };
}

/** Rich-text editor for dubbing scripts. Its page is in pages/script-editor. */
export function Editor({
  ref,
  color = colors.palette.neutral700,
  placeholder = '',
  placeholderColor = colors.palette.neutral500,
  limit,
  ...on
}: Props) {
  const page = useRef<WebPageHandle>(null);
  // Created once by the initializer, so the owner's handle stays the same across renders and
  // retries.
  const [link] = useState(() => new EditorLink());
  // Undefined while loading, which shows an empty view of the same size.
  const [source, setSource] = useState<{ html: string } | 'failed'>();
  // Handles both outcomes, so the promise doesn't reject. During a retry the link stays visible
  // until the page has been loaded.
  const load = () => loadPage().then(setSource, () => setSource('failed'));

  useImperativeHandle(ref, () => link, []);
  useEffect(() => {
    void load();
    return () => link.disconnect();
  }, []);

  function hear(message: string) {
    // The type is an annotation and isn't checked at run time, so the page's messages have to
    // match `EditorEvent`.
    const event: EditorEvent = JSON.parse(message);
    switch (event.type) {
      case 'ready':
        // Connects before `onWebviewLoad` is called, because the owner may send commands from that
        // callback. Colours, placeholder and limit are handed over here; a later change of these
        // props is not passed on by this component. The optional call drops a script if the page
        // is already gone.
        link.connect((script) => page.current?.run(script), {
          color,
          placeholder,
          placeholderColor,
          limit,
        });
        return on.onWebviewLoad?.();
      case 'answer':
        return link.answer(event.id, event.result);
      case 'change':
        // The link gets the callback along with the text and decides about calling it.
        return link.change(event.text, event.textNumber, on.onTextChange);
      case 'lineBreak':
        return on.onInsertLineBreak?.(event.index);
      case 'copy':
        return rememberCopy(event);
      case 'refusal':
        return refuseInsertion();
      case 'overflow':
        return on.onOverflow?.();
      case 'focus':
        return on.onFocus?.();
      case 'blur':
        return on.onBlur?.();
    }
  }

  if (!source) return <View style={$styles.flex1} />;
  if (source === 'failed') {
    return <RetryLink text="编辑器加载失败，点击重试" style={$styles.flex1} onPress={load} />;
  }
  return <WebPage ref={page} source={source} onMessage={hear} style={styles.page} />;
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.transparent } });
