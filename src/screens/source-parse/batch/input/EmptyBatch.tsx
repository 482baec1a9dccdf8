/*
 * Fills the link card while the batch is empty and offers two ways in. One button opens the import
 * dialog through the shared controller, while the other calls `onPaste`, so the parent decides
 * what happens to the pasted links. The tip and the number on the paste button come from the
 * controller.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { Button, Icon, PressableButton, RichText, Text } from '@/components';
import { platformSizes } from '@/screens/download';
import { colors, radius, spacing } from '@/theme';
import { IMG_TEXT_PARSE_ICON_MORE_INPUT } from '@/theme/pictures';
import { BatchContentController } from '../store/BatchContentController';

interface Props {
  /**
   * Called on each press of the paste button; checks on the number of links belong to the caller.
   */
  onPaste: () => void;
}

/** Shown in the link card while there are no links. */
export const EmptyBatch = observer(({ onPaste }: Props) => {
  const { linkLimit, batchEmptyTipRich, setImportMoreModalVisible } =
    BatchContentController.shared();
  return (
    <View style={styles.face}>
      <Icon icon="video_4" size={90} />
      <RichText text={batchEmptyTipRich} textStyle={styles.tip} />
      <View style={styles.row}>
        <PressableButton onPress={() => setImportMoreModalVisible(true)} style={styles.more}>
          <Image source={IMG_TEXT_PARSE_ICON_MORE_INPUT} style={styles.picture} />
          <Text text="更多方式" size="11" weight="500" />
        </PressableButton>
        <Button
          type="secondary"
          text="粘贴多个链接"
          textProps={{ size: '16', weight: '600' }}
          iconProps={{ icon: 'link_6', size: 18 }}
          RightActionComponent={<Text text={`(${linkLimit}/次)`} size="12" style={styles.limit} />}
          radius={radius.$12}
          onPress={onPaste}
          style={styles.paste}
        />
      </View>
    </View>
  );
});

/**
 * Shared by both buttons so that they line up in the row.
 */
const height = platformSizes.sourceParsePrimaryActionHeight;

/**
 * The row stretches itself because `face` centres its children and would otherwise shrink it to
 * its content. The paste button then takes the width that the 60 point button and the gap leave.
 */
const styles = StyleSheet.create({
  face: { flex: 1, alignItems: 'center', justifyContent: 'space-between' },
  tip: { fontSize: 12, lineHeight: 20, textAlign: 'center', color: colors.textDim },
  row: { alignSelf: 'stretch', flexDirection: 'row', gap: spacing.$8 },
  more: {
    width: 60,
    height,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$2,
    borderRadius: radius.$12,
    backgroundColor: colors.background,
  },
  picture: { width: 20, height: 20 },
  paste: { flex: 1, height },
  limit: { color: colors.tint },
});
