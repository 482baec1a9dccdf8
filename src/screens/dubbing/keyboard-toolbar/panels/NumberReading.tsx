/*
 * Marks a selected number with the way it should be read. The selected text is checked first and
 * then looked up once, which returns the readings for the modes together. Choosing a mode
 * therefore just shows another field of the same answer, without a new request. The footer stays
 * hidden while the request runs.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Skeleton, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { IMG_DUBBING_SELECTION_EXAMPLE_NUMBER } from '@/theme/pictures';
import { RetryLink } from '../../components/RetryLink';
import { fetchDubbingNumber, useLookUp } from '../lookUp';
import { OriginalText, Panel, panelStyles } from './Panel';
import { RadioGroup } from './RadioGroup';
import { KeyboardToolbarContentSelectionExample, SpanActions, useSelection } from './selection';

/**
 * `value` is what goes into the span, while `field` names the matching property of
 * DubbingNumberReading. With 'tel' chosen, the panel shows answer.telephone and marks the text
 * with 'tel'. A new mode needs both.
 */
const modes = [
  { value: 'sequence', label: '序列', field: 'sequential' },
  { value: 'tel', label: '电话', field: 'telephone' },
  { value: 'number', label: '数值', field: 'numerical' },
] as const;
const ASK_TEXT = '请选择需要设置\n读音的数字哦';

const Block = () => <Skeleton width={42} height={24} borderRadius={10} />;

/**
 * Reuses the box and height of the real reading, so that the layout hardly moves when the answer
 * arrives.
 */
const LoadingContent = () => (
  <>
    <View style={styles.blocks}>
      {modes.map(({ value }) => (
        <Block key={value} />
      ))}
    </View>
    <View style={[panelStyles.box, styles.reading]}>
      <Block />
    </View>
  </>
);

export function KeyboardToolbarContentNumber() {
  // Accepts digits with at most one decimal point after them: "12", "12." and "12.5" pass, while
  // ".5", "-3" and "1,000" give the toast and leave the text empty. An empty text in turn keeps
  // the look-up from being sent.
  const selection = useSelection(ASK_TEXT, (text) =>
    /^\d+(\.\d*)?$/.test(text) ? undefined : ASK_TEXT,
  );
  const { loading, answer, hasFailed, retry } = useLookUp(selection.text, fetchDubbingNumber);
  const [value, setValue] = useState<(typeof modes)[number]['value']>('sequence');
  // The lookup can't come back empty, because the type of `value` is taken from the entries of
  // `modes`.
  const { field } = modes.find((mode) => mode.value === value)!;

  // A failed request replaces just the reading with a retry link. The modes stay usable, and so
  // does the footer, since a mark needs the mode and not the answer.
  const readings = (
    <>
      <RadioGroup data={modes} value={value} onChange={setValue} />
      <View style={[panelStyles.box, styles.reading]}>
        <Text text="读法" size="11" weight="500" style={styles.badge} />
        {hasFailed ? (
          <RetryLink onPress={retry} />
        ) : (
          <Text text={answer?.[field]} size="14" numberOfLines={2} style={panelStyles.boxText} />
        )}
      </View>
    </>
  );
  return (
    <Panel
      title="数字读音"
      hint="选择数字的不同读法"
      footer={
        !loading && (
          <SpanActions
            selection={selection}
            span={{ type: 'number', value }}
            insertText="确定使用"
          />
        )
      }
    >
      {selection.text ? (
        <>
          <OriginalText text={selection.text} width={155} />
          {loading ? <LoadingContent /> : readings}
        </>
      ) : (
        <KeyboardToolbarContentSelectionExample
          image={IMG_DUBBING_SELECTION_EXAMPLE_NUMBER}
          text="长按选择对应数字，即可设置数字读音"
        />
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({
  blocks: { flexDirection: 'row', gap: spacing.$24, paddingVertical: 3 },
  reading: { height: 52 },
  badge: {
    paddingHorizontal: spacing.$6,
    paddingVertical: spacing.$2,
    borderRadius: radius.$6,
    color: colors.white,
    backgroundColor: colors.tint,
  },
});
