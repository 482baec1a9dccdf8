/*
 * Shows the sheet with the TXT and SRT export rows and the share row. It is visible while the
 * controller's `sheet` is 'export', and dismissing it goes through `closeSheet`. The rows only
 * call handlers from `actions`, which close the sheet themselves before they work on the text, so
 * no row needs to close it here.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Card, Icon, PressableButton, Text } from '@/components';
import { colors, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { Sheet, SheetTitle } from '../../components/sheets';
import { TextParseResultController } from '../store/TextParseResultController';
import {
  didExportSRTButtonClicked,
  didExportTXTButtonClicked,
  didShareButtonClicked,
} from './actions';

interface RowProps {
  icon: IconKey;
  title: string;
  /** Without a note, the row shows an arrow. */
  note?: string;
  onPress(): void;
}

/**
 * The text column takes up the free width, which pushes the arrow of a row without a note to the
 * right edge.
 */
const Row = ({ icon, title, note, onPress }: RowProps) => (
  <PressableButton accessibilityRole="button" style={styles.row} onPress={onPress}>
    <Icon icon={icon} size={24} />
    <View style={styles.texts}>
      <Text text={title} size="15" weight="500" />
      {note && <Text text={note} size="11" style={styles.note} />}
    </View>
    {!note && <Icon icon="arrow_blue" size={14} color="#9BAABC" />}
  </PressableButton>
);

/**
 * Reading `sheet` during rendering is what makes the observer follow it. `closeSheet` is passed on
 * without its controller, so it has to work unbound.
 */
export const ExportModal = observer(() => {
  const { sheet, closeSheet } = TextParseResultController.shared();
  return (
    <Sheet isVisible={sheet === 'export'} onClose={closeSheet}>
      <SheetTitle text="导出" />
      <Card isFlush>
        <Row
          icon="txt_1"
          title="导出为TXT"
          note="导出为TXT文本"
          onPress={didExportTXTButtonClicked}
        />
        <View style={styles.line} />
        <Row
          icon="srt_1"
          title="导出为SRT"
          note="导出为SRT格式的字幕文件"
          onPress={didExportSRTButtonClicked}
        />
      </Card>
      <SheetTitle text="分享" />
      <Card isFlush>
        <Row icon="wechat_1" title="分享到微信等第三方平台" onPress={didShareButtonClicked} />
      </Card>
    </Sheet>
  );
});

/**
 * The line between rows has the same side margin as the padding of a row, so it lines up with the
 * row's content.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$12, padding: spacing.$14 },
  texts: { flex: 1, gap: spacing.$2 },
  note: { color: colors.textDim },
  line: {
    height: StyleSheet.hairlineWidth,
    marginHorizontal: spacing.$14,
    backgroundColor: colors.border,
  },
});
