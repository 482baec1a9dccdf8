/*
 * Shows a finished result: the comparison with the original, the dimensions and file sizes of
 * both, and a choice of formats for saving. The pictures and their facts come as props, while the
 * chosen format and the saving state are read from the controller. Choosing a format only records
 * it; the conversion happens when the footer button starts a save.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { formatMediaSize } from '@/services/formatters';
import type { ToolEntranceConfig } from '@/tasks';
import { colors, spacing } from '@/theme';
import { Comparison } from './Comparison';
import type { EnhancementController } from './EnhancementController';
import { Box, Choice, Choices, Column, FooterButton } from './parts';
import type { EnhancementResultInfo, PictureFacts } from './processPhoto';
import { SAVE_FORMAT_OPTIONS } from './saveFormats';

/**
 * The outcome is spread into the props, so `original` and `result` arrive as separate values.
 */
interface Props extends EnhancementResultInfo {
  config: ToolEntranceConfig;
  controller: EnhancementController;
}

/**
 * Has to be an observer itself, because it reads `format` and `isSaving`, which its parent
 * doesn't. Formats are compared by identity; this works as the controller takes its format from
 * the same list and stores it by reference.
 */
export const ResultView = observer(({ config, controller, original, result }: Props) => (
  <Column
    title={config.image_result_title}
    footer={
      <FooterButton
        url={config.image_result_button}
        label="保存到相册"
        disabled={controller.isSaving}
        onPress={controller.handleSaveToAlbum}
      />
    }
  >
    <Comparison before={original.uri} after={result.uri} />
    <Box title="处理详情">
      <View style={styles.details}>
        <Facts label="原图" {...original} />
        <Text text="→" size="18" style={styles.quiet} />
        <Facts label="结果" {...result} />
      </View>
    </Box>
    <Choices title="选择保存格式">
      {SAVE_FORMAT_OPTIONS.map((option) => (
        <Choice
          key={option.label}
          isChosen={option === controller.format}
          onPress={() => controller.chooseFormat(option)}
        >
          <Text text={option.label} size="14" weight="600" />
          <Text text={option.description} size="10" style={styles.quiet} />
        </Choice>
      ))}
    </Choices>
  </Column>
));

const Facts = ({ label, width, height, bytes }: PictureFacts & { label: string }) => (
  <View style={styles.facts}>
    <Text text={label} size="12" style={styles.quiet} />
    <Text text={`${width} × ${height}`} size="14" weight="600" />
    <Text text={formatMediaSize(bytes)} size="12" style={styles.quiet} />
  </View>
);

/**
 * Both `facts` columns have `flex: 1`, so they share the width equally and the arrow stays in the
 * middle, however long the numbers are.
 */
const styles = StyleSheet.create({
  details: { flexDirection: 'row', alignItems: 'center' },
  facts: { flex: 1, alignItems: 'center', gap: spacing.$2 },
  quiet: { color: colors.textHint },
});
