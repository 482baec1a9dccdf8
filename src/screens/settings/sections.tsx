/*
 * Builds the three groups of settings: extraction, downloads and transcoding. Each row reads its
 * value from a store and passes the store's setter straight to the switch, so a change is applied
 * without a save step. Rows with several options call `opener` instead, which makes
 * `SettingsModals` show the matching dialog. The sections are observers, so a value that is
 * changed in a dialog also updates its row.
 */
import { observer } from 'mobx-react-lite';
import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import {
  DownloadSettingsStore,
  downloadRecordRetentionLabel,
  TranscodingSettingsStore,
} from '@/screens/download';
import { SourceParseSettingsStore } from '@/screens/source-parse';
import { MainConfigStore } from '@/services/config';
import { colors, radius, spacing } from '@/theme';
import { ContentItem, InfoButton, NewTag } from './ContentItem';
import { SettingsController, type SettingsModal } from './SettingsController';
import { sourceLayoutOptions } from './SourceLayoutModal';

/**
 * Returns a handler for `onPress`, so `opener('threads')` in a render opens nothing yet. The
 * controller is looked up when the row is pressed.
 */
const opener = (modal: SettingsModal) => () => SettingsController.shared().showModal(modal);

/**
 * Puts a divider above every row but the first. A child that is `false` draws neither row nor
 * divider, yet it still counts in `index`. A conditional row should therefore not come first, or
 * the next row would start with a divider.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View>
    <Text text={title} size="13" weight="500" style={styles.caption} />
    <View style={styles.card}>
      {Children.map(
        children,
        (row, index) =>
          row && (
            <>
              {index > 0 && <View style={styles.divider} />}
              {row}
            </>
          ),
      )}
    </View>
  </View>
);

/**
 * Setters such as `store.setAutoPlay` are passed without their store, so they have to be bound to
 * it. The layout row shows a title rather than the stored key: `grid` appears as 宫格展示. The info
 * button opens the explanation of the automatic dialog, while the switch in the same row changes
 * the setting.
 */
export const ExtractionSection = observer(() => {
  const store = SourceParseSettingsStore.shared();
  return (
    <Section title="素材提取">
      <ContentItem
        icon="layout_1"
        title="提取结果样式选择"
        tag={<NewTag />}
        value={sourceLayoutOptions[store.sourceLayout].title}
        onPress={opener('sourceLayout')}
      />
      <ContentItem
        icon="download_3"
        title="自动展示提取弹窗"
        note="复制链接后自动展示提取弹窗"
        tag={<InfoButton onPress={opener('clipboardTips')} />}
        value={store.autoShowClipboardModal}
        onValueChange={store.setAutoShowClipboardModal}
      />
      <ContentItem
        icon="copy_5"
        title="提取成功后清除剪贴板"
        note="开启后，提取成功会自动清空剪贴板"
        value={store.clearClipboardAfterParseSuccess}
        onValueChange={store.setClearClipboardAfterParseSuccess}
      />
      <ContentItem
        icon="play_4"
        title="提取后自动播放"
        value={store.autoPlay}
        onValueChange={store.setAutoPlay}
      />
      <ContentItem
        icon="pc_1"
        title="提取失败后自动嗅探"
        note="提取失败后会尝试自动抓取网页素材"
        value={store.autoSniffWithFailure}
        onValueChange={store.setAutoSniffWithFailure}
      />
      <ContentItem
        icon="wechat_1"
        title="视频号刷新后自动勾选新增数据"
        note="视频号手动刷新后，自动选中本次新增素材"
        value={store.autoCheckWechatVideoNewAfterRefresh}
        onValueChange={store.setAutoCheckWechatVideoNewAfterRefresh}
      />
      <ContentItem
        icon="video_2"
        title="视频快捷提取"
        note="提取到视频后自动保存相册"
        value={store.videoAutoSaveAlbum}
        onValueChange={store.setVideoAutoSaveAlbum}
      />
      <ContentItem
        icon="image_2"
        title="图文快捷提取"
        note="提取到图文后自动保存相册"
        value={store.imageAutoSaveAlbum}
        onValueChange={store.setImageAutoSaveAlbum}
      />
    </Section>
  );
});

export const DownloadSection = observer(() => {
  // A thread count of 0 stands for no limit and is shown as 无限制, while 3 is shown as `3 个`.
  // `nameRule` is used as an index, so it must have an entry in `nameRuleOptions`.
  const store = DownloadSettingsStore.shared();
  return (
    <Section title="下载设置">
      <ContentItem
        icon="download_4"
        title="同时下载个数"
        value={store.threads ? `${store.threads} 个` : '无限制'}
        onPress={opener('threads')}
      />
      <ContentItem
        icon="video_3"
        title="文件命名规则"
        value={store.nameRuleOptions[store.nameRule].label}
        onPress={opener('nameRule')}
      />
      <ContentItem
        icon="md5_3"
        title="下载后自动修改MD5"
        note="下载视频和图片后自动修改MD5并保存"
        value={store.autoMd5}
        onValueChange={store.setAutoMd5}
      />
      <ContentItem
        icon="download_4"
        title="下载飞入动画"
        note="关闭后减少干扰，下载不受影响"
        value={store.showDownloadFlyAnim}
        onValueChange={store.setShowDownloadFlyAnim}
      />
      <ContentItem
        icon="download_3"
        title="下载管理中列表保留条数"
        note="仅限制已完成，进行中与失败全部保留"
        value={downloadRecordRetentionLabel(store.maxCompletedFailedRecordCount)}
        onPress={opener('retention')}
      />
    </Section>
  );
});

export const TranscodingSection = observer(() => {
  // The switch for the best quality belongs to the extraction store, because the resolution
  // settings of the source page use the same value. The other rows here use the transcoding store.
  const extraction = SourceParseSettingsStore.shared();
  // The last row depends on `isReviewing` of the main config. While that is true, the row is left
  // out, but its stored value isn't changed here.
  const store = TranscodingSettingsStore.shared();
  return (
    <Section title="转码设置">
      <ContentItem
        icon="hd_2"
        title="自动选择最佳画质"
        note="与素材页分辨率设置中的开关为同一项；开启后默认选列表最高画质"
        value={extraction.autoSelectBestQuality}
        onValueChange={extraction.setAutoSelectBestQuality}
      />
      <ContentItem
        icon="mp4_1"
        title="WEBM视频自动转MP4"
        note="WEBM格式兼容性较差，转为MP4后播放更流畅，转码失败时保留原格式"
        value={store.autoWebmToMp4}
        onValueChange={store.setAutoWebmToMp4}
      />
      <ContentItem
        icon="image_2"
        title="WEBP图片自动转JPG"
        note="WEBP格式部分应用不支持，转为JPG兼容性更好，转码失败时保留原格式"
        value={store.autoWebpToJpg}
        onValueChange={store.setAutoWebpToJpg}
      />
      {!MainConfigStore.shared().isReviewing && (
        <ContentItem
          icon="youtube_1"
          title="海外平台自动合并音视频"
          note="海外平台及国内部分站点的高清视频常为音画分离，开启后下载、保存时自动合并，可能耗时较长，合并失败时保留原视频"
          value={store.autoMergeYoutube}
          onValueChange={store.setAutoMergeYoutube}
        />
      )}
    </Section>
  );
});

/**
 * `card` supplies the horizontal padding for the rows, which is why `ContentItem` sets its own to
 * 0. Changing one of them alone shifts the rows against the dividers.
 */
const styles = StyleSheet.create({
  caption: { marginBottom: spacing.$8, marginLeft: spacing.$6, color: colors.textDim },
  card: { paddingHorizontal: spacing.$12, borderRadius: radius.$16, backgroundColor: colors.white },
  divider: { height: StyleSheet.hairlineWidth, marginLeft: 30, backgroundColor: colors.border },
});
