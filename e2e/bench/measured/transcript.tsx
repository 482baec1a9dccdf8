// Page for e2e/bench/transcript.bench.ts: a transcript of about five hours without a line break.
import { AppRegistry, ScrollView } from 'react-native';
import { Text } from '@/components';

const sentence = '我们用 iPhone 15 拍一条 vlog，先把 ISO 调到 100，再看看 LUT 的效果。';
const transcript = sentence.repeat(100_000 / sentence.length);

AppRegistry.registerComponent('Transcript', () => () => (
  <ScrollView>
    <Text selectable text={transcript} />
  </ScrollView>
));

const bench = {
  /** Milliseconds until the text is laid out. */
  async open(): Promise<number> {
    const started = performance.now();
    const rootTag = document.getElementById('root')!;
    AppRegistry.runApplication('Transcript', { rootTag });
    while (rootTag.textContent!.length < transcript.length)
      await new Promise(requestAnimationFrame);
    // Forces the layout, which would otherwise follow later.
    rootTag.getBoundingClientRect();
    return performance.now() - started;
  },
};
declare global {
  var transcriptBench: typeof bench;
}
globalThis.transcriptBench = bench;
