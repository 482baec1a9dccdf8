/*
 * Connects an AiToolRun to the screen. A tool component calls useAiToolRun, which looks up the
 * stored result on mounting, and passes the run to AiToolView together with its own content.
 * AiToolView reads the observable state of the run and chooses between the lookup hint, the
 * progress, the welcome card and the content with its buttons. The welcome card and the button for
 * regenerating both lead back to run.start.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  ActivityIndicator,
  ScrollView,
  type ScrollViewProps,
  StyleSheet,
  View,
} from 'react-native';
import { Text, useSafeSheetBottom } from '@/components';
import { shareText } from '@/media';
import { copy } from '@/services/clipboard';
import { colors, spacing } from '@/theme';
import { MainButton, SideButton } from '../../../components/panel';
import { ProcessingPanel } from '../../parts/ProcessingPanel';
import type { AiToolKey } from '../../store/options';
import { type AiTool, AiToolRun } from './AiToolRun';
import { ContentAiWelcome } from './ContentAiWelcome';

/** Creates the run of a tool, and closes it on unmounting. */
export function useAiToolRun<Result>(tool: AiTool<Result>): AiToolRun<Result> {
  // The initializer runs only on the first render, so the run keeps the first tool object. Later
  // ones are ignored, and their callbacks must not rely on values of a later render.
  const [run] = useState(() => new AiToolRun(tool));
  useEffect(() => {
    void run.lookUp();
    // Can be passed without its object, because the run binds its methods with autoBind. The same
    // holds for run.start below.
    return run.close;
  }, []);
  return run;
}

export interface ResultActions {
  share(): void;
  mainText: string;
  main(): void;
}

/**
 * Captures the text at the time of the call, so it has to be called again whenever the text
 * changes.
 */
export const textActions = (title: string, mainText: string, text: string): ResultActions => ({
  share: () => shareText({ title, text }),
  mainText,
  main: () => copy(text),
});

/** Keeps scrolling to the end as its content grows. */
export function GrowingScrollView(props: ScrollViewProps) {
  // The handler comes after the spread props and therefore replaces an onContentSizeChange of the
  // caller.
  const view = useRef<ScrollView>(null);
  return (
    <ScrollView {...props} ref={view} onContentSizeChange={() => view.current?.scrollToEnd()} />
  );
}

const QueryingHint = ({ fills }: { fills: boolean }) => (
  <View style={[styles.hint, fills && styles.fill]}>
    <ActivityIndicator color={colors.tint} />
    <Text text="正在查询…" size="14" style={styles.dim} />
  </View>
);

interface Props {
  toolKey: AiToolKey;
  /**
   * Limited to what the frame uses, so that runs with different result types fit. Looking up and
   * closing remain the job of useAiToolRun.
   */
  run: Pick<AiToolRun<unknown>, 'isQuerying' | 'isBusy' | 'result' | 'streamed' | 'start'>;
  /** Without them, there is no row of buttons. */
  actions?: ResultActions;
  /** The result, or the part of it that has been streamed. */
  children: ReactNode;
}

/** Frame of all AI tools: shows the lookup, the welcome card, the progress and the buttons. */
export const AiToolView = observer(({ toolKey, run, actions, children }: Props) => {
  const paddingBottom = useSafeSheetBottom();
  const { isQuerying, isBusy: disabled } = run;
  // A first visit without a stored result passes through these cases in order: the hint while
  // querying, the welcome card, the processing panel after start(), and the page below once the
  // first piece of text arrives. A preset result skips them, and the hint then appears above the
  // content.
  if (!run.result && !run.streamed) {
    if (isQuerying) return <QueryingHint fills />;
    return disabled ? <ProcessingPanel /> : <ContentAiWelcome type={toolKey} onPress={run.start} />;
  }
  return (
    <View style={[styles.fill, styles.page, { paddingBottom }]}>
      {isQuerying && <QueryingHint fills={false} />}
      {children}
      {actions && (
        <View style={styles.buttons}>
          <SideButton text="重新生成" disabled={disabled} onPress={run.start} />
          <SideButton text="分享" disabled={disabled} onPress={actions.share} />
          <MainButton text={actions.mainText} disabled={disabled} onPress={actions.main} />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { gap: spacing.$10, padding: spacing.page },
  hint: { alignItems: 'center', justifyContent: 'center', gap: spacing.$6 },
  dim: { color: colors.textDim },
  buttons: { flexDirection: 'row', gap: spacing.$8 },
});
