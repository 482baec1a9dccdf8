/*
 * Offers recommended tools in a bottom sheet, with a button that leads to all of them. The
 * controller holds the visibility, the tools and their loading status. Choosing something reports
 * an event, remembers where to go and closes the sheet; the move itself happens once the sheet is
 * hidden. While there are no tools, the loading status decides what fills the card.
 */
import { observer } from 'mobx-react-lite';
import {
  ActivityIndicator,
  Image,
  StyleSheet,
  TouchableOpacity,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  Button,
  CloseCircle,
  Grid,
  ListEmpty,
  LoadFailed,
  Modal,
  shrinkToFit,
  Text,
  useAfterHiding,
} from '@/components';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { DeepLinkControllerStatic } from '@/services/deepLinks';
import { navigate } from '@/services/navigation';
import { colors, radius } from '@/theme';
import { IMG_DOWNLOAD_MORE_TOOL_BANNER } from '@/theme/pictures';
import type { RecommendTool } from '../manager/api';
import { DownloadController } from '../manager/DownloadController';

/**
 * The tag is optional, and an empty one draws no image.
 */
const Tool = ({ tool, onPress }: { tool: RecommendTool; onPress: () => void }) => (
  <TouchableOpacity accessibilityRole="button" style={styles.tool} onPress={onPress}>
    <Image source={{ uri: tool.icon }} style={styles.icon} />
    {!!tool.tag && <Image source={{ uri: tool.tag }} style={styles.tag} />}
    <Text {...shrinkToFit} text={tool.title} size="11" weight="500" />
  </TouchableOpacity>
);

/**
 * Rendered only while the list is empty, so "loaded" here means that nothing is recommended. Tools
 * that are already there stay visible whatever the status says.
 */
const NoTools = observer(() => {
  const { recommendToolsStatus: status, loadRecommendTools } = DownloadController.shared();
  if (status === 'failed') return <LoadFailed onRetry={loadRecommendTools} />;
  if (status === 'loaded') return <ListEmpty text="暂无推荐工具" />;
  // Covers every status except failed and loaded, so the spinner also shows before loading has
  // begun.
  return <ActivityIndicator color={colors.tint} style={styles.spinner} />;
});

/** Recommends tools for a finished download. */
export const MoreToolModal = observer(() => {
  const { isMoreToolModalVisible, recommendTools, setMoreToolModalVisible } =
    DownloadController.shared();
  const { bottom } = useSafeAreaInsets();
  // Scales up on wide screens, but never below the size of the design.
  const k = Math.max(1, useWindowDimensions().width / 375);
  const after = useAfterHiding();
  const close = () => setMoreToolModalVisible(false);

  // The item_id is renamed because the event reports it as tool_id.
  function openTool({ item_id: tool_id, title, actions }: RecommendTool) {
    const source_zone = 'download_more_tool';
    UmengHelper.onEvent(UmengEventId.EventClickHomeTool, { tool_id, title, source_zone });
    // Remember the action before closing, since the hide callback runs what it finds. Run at once,
    // it would navigate while the sheet is still open.
    after.remember(() => DeepLinkControllerStatic.doActions(actions));
    close();
  }

  function openAllTools() {
    UmengHelper.onEvent(UmengEventId.EventClickDownloadDialogQuickTask);
    after.remember(() => navigate('HomeAllTools'));
    close();
  }

  // Sizes are multiplied by k: a window 750 wide gives 2, one 360 wide stays at 1. At 1, the
  // banner reaches 116 - 20 = 96 below the top of its 62 high box, so the card, drawn later,
  // covers its last 34. Without a bottom inset, the padding is 10.
  return (
    <Modal
      isVisible={isMoreToolModalVisible}
      model="sheet"
      onBackdropPress={close}
      onModalHide={after.run}
    >
      <View
        style={[
          styles.sheet,
          { borderTopLeftRadius: 16 * k, borderTopRightRadius: 16 * k },
          { paddingTop: 21 * k, paddingBottom: bottom || 10 },
        ]}
      >
        <View style={{ height: 62 * k }}>
          <Image
            source={IMG_DOWNLOAD_MORE_TOOL_BANNER}
            style={[styles.banner, { top: -20 * k, width: 375 * k, height: 116 * k }]}
          />
        </View>
        <CloseCircle scale={k} onPress={close} />
        <View
          style={[
            styles.card,
            { marginHorizontal: 16 * k, borderRadius: 12 * k },
            { paddingHorizontal: 12 * k, paddingVertical: 16 * k },
          ]}
        >
          {recommendTools.length ? (
            <Grid columns={4} gap={{ x: 0, y: 16 * k }}>
              {recommendTools.map((tool) => (
                <Tool key={tool.item_id} tool={tool} onPress={() => openTool(tool)} />
              ))}
            </Grid>
          ) : (
            <NoTools />
          )}
        </View>
        <Button
          type="default"
          text="查看全部工具"
          textProps={{ size: '14', weight: '500' }}
          iconProps={{ icon: 'tool_1', size: 20 * k }}
          rightIconProps={{ icon: 'arrow_black', size: 14 * k }}
          radius={radius.$12 * k}
          style={{ height: 43 * k, marginTop: 16 * k, marginHorizontal: 16 * k }}
          onPress={openAllTools}
        />
      </View>
    </Modal>
  );
});

/**
 * The tag starts 8 to the right of the centre. The icon ends at 22, so a tag 26 wide overlaps it
 * by 14 and sticks out by 12.
 */
const styles = StyleSheet.create({
  sheet: { overflow: 'hidden', backgroundColor: '#EEF4FF' },
  banner: { position: 'absolute', left: 0 },
  card: { backgroundColor: colors.white },
  spinner: { height: 100 },
  tool: { alignItems: 'center', gap: 6 },
  icon: { width: 44, height: 44 },
  tag: { position: 'absolute', top: -4, left: '50%', marginLeft: 8, width: 26, height: 12 },
});
