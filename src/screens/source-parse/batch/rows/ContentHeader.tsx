import { observer } from 'mobx-react-lite';
import { type GestureResponderEvent, Image, StyleSheet, View } from 'react-native';
import { Button, type ButtonProps, Icon, PressableIcon, Text } from '@/components';
import { quietly } from '@/services/quietly';
import { colors, radius, scale, spacing } from '@/theme';
import { IMG_SOURCE_PARSE_BATCH_SOURCE_BG, IMG_SOURCE_PARSE_RESULT_TITLE } from '@/theme/pictures';
import { pointOf } from '../../saveFromTap';
import { BatchContentController } from '../BatchContentController';

interface Props {
  /** The results fill the page. */
  isExpand: boolean;
  onExpand: () => void;
}

interface SmallButtonProps {
  text: string;
  icon: NonNullable<ButtonProps['iconProps']>['icon'];
  onPress: (event: GestureResponderEvent) => void;
}

const SmallButton = ({ text, icon, onPress }: SmallButtonProps) => (
  <Button
    vertical
    text={text}
    textProps={{ size: '11' }}
    iconProps={{ icon, size: 18 }}
    gap={2}
    onPress={onPress}
    style={styles.small}
  />
);

const BulkActions = observer(() => {
  const { results } = BatchContentController.shared();
  const { sourceList } = results;
  return (
    <View style={styles.actions}>
      <SmallButton
        text="链接"
        icon="link_1"
        onPress={() => results.didCopyLinkButtonClicked(sourceList)}
      />
      <SmallButton
        text="文案"
        icon="copy_2"
        onPress={() => results.didCopyTextButtonClicked(sourceList)}
      />
      <SmallButton
        text="封面"
        icon="image_download"
        onPress={(event) => results.didDownloadPosterButtonClicked(pointOf(event), sourceList)}
      />
      <SmallButton
        text="导出"
        icon="export_1"
        onPress={() => quietly(results.didExportExcelButtonClicked())}
      />
      <Button
        type="primary-linear-gradient"
        text="保存全部素材"
        textProps={{ size: '16', weight: '700' }}
        radius={radius.$12}
        onPress={(event) => results.didDownloadAllMaterialsButtonClicked(pointOf(event))}
        style={styles.saveAll}
      />
    </View>
  );
});

/** Counts the results and acts on all of them at once. */
export const ContentHeader = observer(({ isExpand, onExpand }: Props) => {
  const { links, results } = BatchContentController.shared();
  const { rows, successCount, failCount } = results;
  if (!rows.length) return null;
  return (
    <View style={styles.header}>
      <Image source={IMG_SOURCE_PARSE_BATCH_SOURCE_BG} style={styles.ground} />
      <View style={styles.title}>
        <Icon icon="list_1" size={18} />
        <Image
          source={IMG_SOURCE_PARSE_RESULT_TITLE}
          resizeMode="contain"
          style={styles.titlePicture}
        />
        <Text
          text={`共 ${links.length} 个，成功 ${successCount}，失败 ${failCount}`}
          size="12"
          style={styles.counts}
        />
        <PressableIcon
          icon={isExpand ? 'expand_2' : 'expand_1'}
          size={20}
          hitSlop={4}
          accessibilityLabel={isExpand ? '回到顶部' : '展开结果'}
          onPress={onExpand}
        />
      </View>
      <BulkActions />
    </View>
  );
});

const styles = StyleSheet.create({
  header: {
    overflow: 'hidden',
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    borderWidth: 1,
    borderBottomWidth: 0,
    borderColor: '#D6E6FF',
    backgroundColor: colors.white,
  },
  ground: { position: 'absolute', top: 0, left: 0, width: '100%', height: 758 * scale },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$6,
    height: 44,
    paddingHorizontal: spacing.$12,
  },
  titlePicture: { width: 66, height: 18 },
  counts: { flex: 1, color: colors.textDim },
  actions: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$4,
    paddingTop: spacing.$10,
    paddingHorizontal: spacing.page,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
  small: { width: 42, height: 43, backgroundColor: colors.transparent },
  saveAll: { flex: 1, height: 43, marginLeft: spacing.$4 },
});
