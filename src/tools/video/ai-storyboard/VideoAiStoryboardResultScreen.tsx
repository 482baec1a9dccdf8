/*
 * Shows the shots of a split task as a grid, with a bar below it for mixing, selecting and saving.
 * One `Shots` object is created from the route parameters and handed down to every part. `Content`
 * chooses between notices and the grid by the state of the watched task, so the cells and the bar
 * exist only for a finished task with at least one shot. Cells and bar are observers of their own:
 * a change of the selection redraws them without redrawing the list around them.
 */
import { observer } from 'mobx-react-lite';
import { FlatList, Image, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Icon, LoadFailed, Radio, Screen, Text } from '@/components';
import { ExportProgressModal, VideoToolHeader } from '@/media/frame';
import { formatDuration } from '@/services/formatters';
import { goBack } from '@/services/navigation';
import { TaskFailureDialog, ToolTaskStatus } from '@/tasks';
import { colors, radius, spacing } from '@/theme';
import { IMG_VIDEO_GRID_ICON_BLEND } from '@/theme/pictures';
import { ClipBadge, ClipTile } from '@/tools/common/clips/ClipTile';
import { BarButton, BottomBar } from '@/tools/common/controls/BottomBar';
import { controlStyles } from '@/tools/common/controls/look';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { PageNotice } from '../common/PageNotice';
import { VideoStill } from '../common/VideoStill';
import { Shots, secondsOf } from './Shots';

/**
 * Used both for the list and for the width of a tile, which have to agree.
 */
const COLUMNS = 3;
const GAP = spacing.$8;

/** Result of splitting a video into shots on the server. */
export const VideoAiStoryboardResultScreen = toolScreen(
  (params: ToolRouteParams<'VideoAiStoryboardResult'>) => new Shots(params),
  ({ tool }) => (
    <Screen>
      <VideoToolHeader title="分镜详情" onBack={goBack} exportText="" />
      <Content shots={tool} />
      <ExportProgressModal
        visible={tool.isSaving}
        showProgress={false}
        title="正在下载中"
        description={'正在为您下载全部视频\n稍等片刻，马上就好'}
        waitingText="稍等片刻"
      />
      <TaskFailureDialog wait={tool.wait} />
    </Screen>
  ),
);

/**
 * The checks depend on their order: loading and a failed load are handled before the status is
 * judged. A status other than the three known ones gets its own notice, and the grid can rely on a
 * finished task.
 */
const Content = observer(({ shots }: { shots: Shots }) => {
  const { isLoading, hasFailedToLoad, status } = shots.watched;
  if (isLoading) return <PageNotice isBusy hint="加载中…" />;
  // A retry repeats the whole of `open`, including the failure dialog if the task turns out to
  // have failed. The method can be passed without a wrapper because `Shots` binds its methods.
  if (hasFailedToLoad) return <LoadFailed onRetry={shots.open} />;
  if (status === ToolTaskStatus.PROCESSING) return <PageNotice isBusy hint="AI 处理中，请稍候…" />;
  if (status === ToolTaskStatus.FAILED) {
    const hint = '可返回上一页修改素材或分镜类型后重试';
    return <PageNotice text="处理失败" color={colors.error} hint={hint} />;
  }
  if (status !== ToolTaskStatus.DONE) return <PageNotice hint="未知状态" />;
  // A finished task whose result is not a list also ends up here, because `items` is empty then.
  if (!shots.items.length) return <PageNotice hint="未生成分镜片段" />;
  // The place serves as the key, because each field of a shot is optional and could be missing.
  return (
    <>
      {/* Few rows, because each cell is a player and a phone only supports a limited number. */}
      <FlatList
        data={shots.items}
        numColumns={COLUMNS}
        initialNumToRender={5}
        windowSize={2}
        keyExtractor={(_, place) => `${place}`}
        renderItem={({ index }) => <ShotCell shots={shots} place={index} />}
        columnWrapperStyle={styles.row}
        contentContainerStyle={styles.grid}
      />
      <Actions shots={shots} />
    </>
  );
});

/**
 * Gets the place instead of the shot, because selection and preview are addressed by place. The
 * place must exist in `items`.
 */
const ShotCell = observer(({ shots, place }: { shots: Shots; place: number }) => {
  // Width left for the tiles after the page padding on both sides and the gaps between the
  // columns. With a window of 390 points, a padding of 16 and a gap of 8, 342 points remain and
  // each tile is 114 wide. The fixed width keeps a last row of one or two shots from being
  // stretched.
  const room = useWindowDimensions().width - 2 * spacing.page - (COLUMNS - 1) * GAP;
  const shot = shots.items[place]!;
  const selected = shots.isSelected(place);
  // The radio lies beside the tile in the tree and is placed over its corner, so pressing it
  // changes the selection without opening the preview. Pressing the tile itself opens the preview
  // and leaves the selection alone.
  return (
    <View>
      <ClipTile
        size={{ width: room / COLUMNS, height: 134 }}
        label={`分镜 ${place + 1}`}
        selected={selected}
        onPress={() => shots.preview(place)}
      >
        <VideoStill uri={shot.url} />
        <Icon icon="play_2" size={32} />
        <ClipBadge corner="topLeft" text={place + 1} />
        <ClipBadge corner="bottomLeft" text={formatDuration(secondsOf(shot))} />
      </ClipTile>
      <Radio
        accessibilityLabel={`选择分镜 ${place + 1}`}
        size={20}
        checked={selected}
        onChange={() => shots.toggle(place)}
        containerStyle={styles.mark}
      />
    </View>
  );
});

/**
 * The mix button can be pressed with nothing selected, since `mix` then answers with a hint. The
 * save button is disabled in that case, and also while a save is running.
 */
const Actions = observer(({ shots }: { shots: Shots }) => {
  const { selectedCount, areAllSelected, isSaving } = shots;
  return (
    <BottomBar>
      <Pressable accessibilityRole="button" onPress={shots.mix} style={styles.action}>
        <Image source={IMG_VIDEO_GRID_ICON_BLEND} tintColor={colors.tint} style={styles.icon} />
        <Text text="AI 智能混剪" size="14" weight="500" />
        {selectedCount > 0 && <Text text={selectedCount} size="10" style={styles.count} />}
      </Pressable>
      <Pressable
        accessibilityRole="checkbox"
        accessibilityState={{ checked: areAllSelected }}
        onPress={shots.toggleAll}
        style={styles.action}
      >
        <Icon icon={areAllSelected ? 'check_blue' : 'uncheck'} size={18} />
        <Text text="全选" size="14" />
      </Pressable>
      <BarButton
        text={isSaving ? '保存中…' : `保存(${selectedCount})`}
        disabled={!selectedCount || isSaving}
        onPress={shots.save}
      />
    </BottomBar>
  );
});

/**
 * `mark` and `count` are positioned absolutely, so they overlap their neighbours without taking up
 * room in the layout. The negative `right` moves the count past the edge of its button.
 */
const styles = StyleSheet.create({
  grid: { gap: GAP, padding: spacing.page },
  row: { gap: GAP },
  mark: { position: 'absolute', top: spacing.$6, right: spacing.$6 },
  action: { ...controlStyles.row, gap: spacing.$4, paddingRight: spacing.$6 },
  icon: { width: 20, height: 20 },
  count: {
    position: 'absolute',
    top: 0,
    right: -spacing.$4,
    minWidth: 14,
    paddingHorizontal: spacing.$4,
    borderRadius: radius.$8,
    color: colors.white,
    backgroundColor: colors.tint,
    textAlign: 'center',
  },
});
