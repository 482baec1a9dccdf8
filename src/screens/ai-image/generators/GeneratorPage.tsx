/*
 * Renders the shared frame of a generator screen and leaves the form fields to the caller. With a
 * configuration it shows the caller's cards, the submit button, an optional result and the tip
 * image; without one it shows a spinner or a retry view. The generator holds the state, and the
 * observed page rerenders when the values it reads change. The header button and the wait dialogs
 * both lead to the records of the same kind.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Image, StyleSheet, useWindowDimensions } from 'react-native';
import { LoadFailed, ScrollPage, Spinner, useAutoImage, WideButton } from '@/components';
import { navigate } from '@/services/navigation';
import { RecordsButton, TaskWaitDialogs } from '@/tasks';
import { spacing } from '@/theme';
import { AiImageTaskRecordsController } from '../model/AiImageTaskRecordsController';
import { KINDS, type Kind } from '../model/kinds';
import type { Generator } from './Generator';

const openRecords = (task_type: Kind) => navigate('AiImageTaskRecords', { task_type });

/**
 * Reads the count in its own observer, so a new count rerenders this button and not the whole
 * page.
 */
const AiImageTaskHistoryHeaderButton = observer(({ taskType }: { taskType: Kind }) => (
  <RecordsButton
    count={AiImageTaskRecordsController.shared().getParsingCount(taskType)}
    onOpen={() => openRecords(taskType)}
  />
));

function AiImageToolTipRemoteImage({ uri }: { uri: string }) {
  const width = Math.max(1, Math.round(useWindowDimensions().width - 2 * spacing.page));
  // A height of 0 from the hook still gives a box 80 high, and contain fits the picture into it
  // without cropping.
  const height = Math.max(80, Math.round(useAutoImage(uri, undefined, { maxWidth: width }).height));
  return <Image source={{ uri }} resizeMode="contain" style={[styles.tip, { width, height }]} />;
}

interface Props {
  generator: Generator;
  submitText?: string;
  /** Replaces the default, `generator.submit`. */
  onSubmit?(): void;
  disabled?: boolean;
  /** Shown between the button and the tip. */
  result?: ReactNode;
  /** Cards of the form. */
  children: ReactNode;
}

/** Frame around the form of every generator. */
export const GeneratorPage = observer((props: Props) => {
  // The default is called without its object, as onSubmit(), so generator.submit must be bound to
  // the generator.
  const { generator, submitText = '提交生成', onSubmit = generator.submit } = props;
  const { kind, config, isLoading } = generator;

  // The title follows isLoading, but the body tests config first, so a reload with a known
  // configuration keeps the form on screen.
  return (
    <ScrollPage
      title={isLoading ? '加载中...' : config?.name || KINDS[kind].name}
      headerAction={config && <AiImageTaskHistoryHeaderButton taskType={kind} />}
    >
      {config ? (
        <>
          {props.children}
          <WideButton
            text={submitText}
            disabled={generator.isBusy || props.disabled}
            style={styles.submit}
            onPress={() => onSubmit()}
          />
          {props.result}
          {!!config.product_tip && <AiImageToolTipRemoteImage uri={config.product_tip} />}
        </>
      ) : isLoading ? (
        <Spinner />
      ) : (
        <LoadFailed text="暂无配置，请稍后重试" onRetry={generator.loadConfig} />
      )}
      <TaskWaitDialogs
        wait={generator.wait}
        title="图文生成中..."
        description={'正在为您生成，您可以退出当前界面，\n结果将在「历史记录」中展示'}
        onNavigateRecords={() => openRecords(kind)}
      />
    </ScrollPage>
  );
});

const styles = StyleSheet.create({
  submit: { height: 43, marginTop: spacing.$4 },
  tip: { alignSelf: 'center', marginTop: spacing.$4 },
});
