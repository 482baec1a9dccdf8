import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { generateOutputPath } from '@/media';
import { captureView, WebPage, type WebPageHandle } from '@/platform/views';
import { colors } from '@/theme';

export interface MindMapHandle {
  /** Resolves with the path of a screenshot of the map. Rejects if nothing is visible. */
  capture(): Promise<string>;
}

/** Blocks all requests of the page, because the outline comes from untrusted speech. */
const POLICY =
  "default-src 'none'; script-src 'unsafe-inline' 'unsafe-eval'; style-src 'unsafe-inline'; img-src data: blob:";
/** Wide enough to read the small branches. */
const CAPTURE_WIDTH = 2160;

async function loadPage(): Promise<{ html: string }> {
  const { default: script } = await import('@/platform/pages/mind-map');
  return {
    html: `<!doctype html><html><head><meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${POLICY}">
<meta name="viewport" content="width=device-width, initial-scale=1, user-scalable=no">
</head><body><script>${script}</script></body></html>`,
  };
}

/** Renders a finished outline. During generation, it is shown as text instead. */
export function MindMapViewer({ markdown, ref }: { markdown: string; ref: Ref<MindMapHandle> }) {
  const [source, setSource] = useState<{ html: string }>();
  const [isLoaded, setLoaded] = useState(false);
  const page = useRef<WebPageHandle>(null);
  const frame = useRef<View>(null);

  useEffect(() => void loadPage().then(setSource), []);

  useEffect(() => {
    if (isLoaded)
      page.current?.run(`window.sendMarkdown?.(${JSON.stringify({ text: markdown })}); true;`);
  }, [isLoaded, markdown]);

  useImperativeHandle(ref, () => ({
    async capture() {
      if (!isLoaded) throw new Error('思维导图还在绘制，请稍后再试');
      const path = generateOutputPath('png');
      await captureView(frame, path, { width: CAPTURE_WIDTH });
      return path;
    },
  }));

  return (
    <View ref={frame} collapsable={false} style={styles.fill}>
      {source && (
        <WebPage ref={page} source={source} style={styles.fill} onLoad={() => setLoaded(true)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1, backgroundColor: colors.white } });
