/*
 * Three observer cards make up the feedback form, all wrapped in the same titled frame. They keep
 * no state of their own: each reads the shared FeedbackController and sends edits back to it, so a
 * choice, the text or a picture shows up through MobX re-rendering. The category lives on the
 * controller itself, while text and pictures belong to its form.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, TextInput, useWindowDimensions, View } from 'react-native';
import { Button, Grid, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { FEEDBACK_TYPE_OPTIONS } from '../api';
import { MAX_IMAGES } from '../Draft';
import { DraftImages, handlePickImage } from '../DraftImages';
import { FeedbackController, MIN_CONTENT_LENGTH } from '../FeedbackController';

const MAX_CONTENT_LENGTH = 2000;
/**
 * Both values serve the styles and the width sum in FeedbackImageCard, so a change here keeps the
 * two in step.
 */
const INSET = spacing.$14;
const GAP = spacing.$8;

interface CardProps {
  title: string;
  required?: boolean;
  description?: string;
  children: ReactNode;
}

const Card = ({ title, required, description, children }: CardProps) => (
  <View style={styles.card}>
    <View style={styles.heading}>
      <Text text={title} size="14" weight="500" />
      {required && <Text text=" *" size="14" style={styles.star} />}
      {description && <Text text={description} size="12" style={styles.description} />}
    </View>
    {children}
  </View>
);

export const FeedbackTypeCard = observer(() => {
  const { category, setCategory } = FeedbackController.shared();
  return (
    <Card title="反馈类型" required>
      <Grid columns={2} gap={{ x: 8, y: 10 }}>
        {FEEDBACK_TYPE_OPTIONS.map(({ label, value }) => (
          <Button
            key={value}
            type={value === category ? 'secondary' : 'info'}
            text={label}
            textProps={{ size: '14', style: value === category ? styles.chosen : styles.plain }}
            accessibilityState={{ selected: value === category }}
            radius={radius.$10}
            style={styles.category}
            onPress={() => setCategory(value)}
          />
        ))}
      </Grid>
    </Card>
  );
});

export const FeedbackContentCard = observer(() => {
  // setText is called without its object, so it has to stay bound to the form. The value read here
  // also feeds the counter, which counts UTF-16 units: one emoji can add 2.
  const { text, setText } = FeedbackController.shared().form;
  return (
    <Card title="反馈描述" required description="尽可能描述准确，方便定位问题">
      <TextInput
        multiline
        value={text}
        maxLength={MAX_CONTENT_LENGTH}
        placeholder={`请在此输入，最少${MIN_CONTENT_LENGTH}字，最多${MAX_CONTENT_LENGTH}字；支持换行输入`}
        placeholderTextColor={colors.palette.neutral500}
        textAlignVertical="top"
        style={styles.input}
        onChangeText={setText}
      />
      <Text text={`${text.length}/${MAX_CONTENT_LENGTH}`} size="12" style={styles.counter} />
    </Card>
  );
});

export const FeedbackImageCard = observer(() => {
  const { form } = FeedbackController.shared();
  // The row loses the page margin and card padding on both sides, plus one gap fewer than there
  // are pictures. For example, a width of 390 with a page margin of 16, padding of 14, gap of 8
  // and 4 pictures gives 60 + 24 = 84, then 306 / 4 = 76.5, rounded down to 76. A style that
  // changes these distances must be reflected here, or a full row no longer fits.
  const margins = 2 * (spacing.page + INSET) + (MAX_IMAGES - 1) * GAP;
  const side = Math.floor((useWindowDimensions().width - margins) / MAX_IMAGES);
  return (
    <Card title="反馈图片" description={`请在此上传图片，最多${MAX_IMAGES}张`}>
      <View style={styles.images}>
        <DraftImages draft={form} side={side} radius={radius.$12} markSide={18} />
        {form.freeSlots > 0 && (
          <Button
            type="info"
            accessibilityLabel="添加图片"
            iconProps={{ icon: 'plus_1', size: 28, color: colors.palette.neutral500 }}
            radius={radius.$12}
            style={{ width: side, height: side }}
            onPress={() => handlePickImage(form)}
          />
        )}
      </View>
    </Card>
  );
});

const styles = StyleSheet.create({
  card: {
    gap: spacing.$12,
    padding: INSET,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  heading: { flexDirection: 'row', alignItems: 'center' },
  star: { color: colors.error },
  description: { marginLeft: spacing.$8, color: colors.textDim },
  category: { height: 40 },
  chosen: { color: colors.link },
  plain: { color: colors.text },
  input: {
    height: 145,
    padding: spacing.$12,
    borderRadius: radius.$12,
    fontSize: 14,
    lineHeight: 20,
    color: colors.text,
    backgroundColor: colors.fill,
  },
  counter: { marginTop: -spacing.$6, textAlign: 'right', color: colors.textDim },
  images: { flexDirection: 'row', gap: GAP },
});
