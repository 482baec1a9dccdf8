/*
 * Shows the sub-tabs for WeChat videos: a guide for binding an account and a list of downloadable
 * records. The tabs come from the source parsing configuration, and the WeChat controller decides
 * with its bound state which one opens first. The record list is refreshed without a button press
 * in two cases: when its tab shows while the list is empty, and whenever the app becomes active
 * again.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { AppState, StyleSheet, View } from 'react-native';
import { Button, Pager } from '@/components';
import { videoPlayerEvent } from '@/media/player';
import {
  ColorfulTabBar,
  SOURCE_PARSE_SUB_TAB_COLORS,
  type SourceInfoItem,
  SourceParseController,
} from '@/screens/source-parse';
import { $styles, colors, radius, spacing } from '@/theme';
import { BindGuide } from './guide/BindGuide';
import { TabContentDownload } from './records/TabContentDownload';
import { WechatVideoContentController } from './store/WechatVideoContentController';

const isRecordList = (tab?: SourceInfoItem) => tab?.info_type === 'wechat_video_channel_download';

/**
 * The record list is given the error colour; other kinds look theirs up by info_type and fall back
 * to the tint.
 */
function toTab(tab: SourceInfoItem) {
  const ofKind: Record<string, string | undefined> = SOURCE_PARSE_SUB_TAB_COLORS;
  const color = isRecordList(tab) ? colors.error : (ofKind[tab.info_type] ?? colors.tint);
  return { label: tab.title, color: { activeColor: color, inactiveColor: color } };
}

const SubTabs = observer(({ tabs }: { tabs: SourceInfoItem[] }) => {
  const controller = WechatVideoContentController.shared();
  const isBound = controller.hasLocalBoundCache || controller.isBound;
  // A bound user starts at the record list. If there is no such tab, findIndex gives -1, which is
  // raised to 0.
  const startIndex = isBound ? Math.max(0, tabs.findIndex(isRecordList)) : 0;
  const [chosen, choose] = useState(startIndex);
  // Keeps the index valid if the tabs become fewer: with 2 tabs left, a chosen index of 2 becomes
  // 1. The parent renders this component only with at least one tab.
  const index = Math.min(chosen, tabs.length - 1);
  const showsRecords = isRecordList(tabs[index]);

  // A change of the bound state overrides the user's choice, so completing the binding moves from
  // the guide to the records.
  useEffect(() => choose(startIndex), [isBound]);
  useEffect(() => {
    const { videoList, isLoading, refreshVideoListSilently } = controller;
    // Skipped while a load is running or when videos are already there, so switching tabs back and
    // forth does not reload a filled list.
    if (showsRecords && !videoList.length && !isLoading) void refreshVideoListSilently();
    // Pauses the guide's video, which would go on playing unseen.
    return videoPlayerEvent.pause;
  }, [showsRecords]);

  return (
    <View style={$styles.flex1}>
      <View style={styles.bar}>
        <ColorfulTabBar tabs={tabs.map(toTab)} selectedIndex={index} onTabPress={choose} />
        {showsRecords && (
          <Button
            type="danger"
            text="刷新数据"
            textProps={{ size: '12', weight: '500' }}
            iconProps={{ icon: 'refresh_white', size: 13 }}
            style={styles.refresh}
            onPress={controller.didRefreshButtonClicked}
          />
        )}
      </View>
      <Pager index={index} style={$styles.flex1}>
        {tabs.map((tab) => {
          // The title serves as key, so titles have to differ. A tab of any other kind yields
          // false, which renders nothing.
          if (tab.info_type === 'gonglue') return <BindGuide key={tab.title} data={tab} />;
          return isRecordList(tab) && <TabContentDownload key={tab.title} />;
        })}
      </Pager>
    </View>
  );
});

export default observer(function WechatVideoContent() {
  const tabs = SourceParseController.shared().findTab(
    'source_parse_wechat_video',
  )?.sub_tab_info_list;
  useEffect(() => {
    // The user returns from WeChat, and may have forwarded a post.
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') void WechatVideoContentController.shared().refreshVideoListSilently();
    });
    return () => subscription.remove();
  }, []);
  return tabs?.length ? <SubTabs tabs={tabs} /> : null;
});

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 44,
    paddingLeft: spacing.$16,
    paddingRight: spacing.page,
  },
  refresh: { height: 28, paddingHorizontal: spacing.$10, borderRadius: radius.$14 },
});
