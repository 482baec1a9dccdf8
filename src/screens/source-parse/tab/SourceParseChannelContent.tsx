/*
 * Renders the scrolling guide page for tabs whose type is in a fixed list. The controller's tab
 * supplies the data: its 'gonglue' sub-tab has columns, and the list and button of the first one
 * go to the body. The body also gets its width from here, which is 0 until the first layout has
 * been measured.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { colors, radius, spacing } from '@/theme';
import { GongluePlatformChannelBody } from '../guide/gonglue/GongluePlatformChannelBody';
import { SourceParseController } from '../stores/SourceParseController';

/** Tabs that only advertise other clients of the service. */
export const SOURCE_PARSE_CHANNEL_TAB_TYPES: readonly string[] = [
  'source_parse_web',
  'source_parse_plugin',
  'source_parse_desktop',
  'source_parse_miniprogram',
];

export const isSourceParseChannelTabType = (type: string): boolean =>
  SOURCE_PARSE_CHANNEL_TAB_TYPES.includes(type);

export const SourceParseChannelContent = observer(({ tabType }: { tabType: string }) => {
  const [width, setWidth] = useState(0);
  const subTabs = SourceParseController.shared().findTab(tabType)?.sub_tab_info_list;
  // Without sub-tabs the page is blank. With sub-tabs but no 'gonglue' among them, the body still
  // renders, with an empty list and no button.
  if (!subTabs?.length) return null;
  const guide = subTabs.find(({ info_type }) => info_type === 'gonglue');
  const column = guide?.column_list?.[0];

  const measure = (measured: number) => {
    // Skips changes of up to half a unit, so that rounding in the layout can't set off one render
    // after another. After 343, a width of 343.3 is ignored and 344 is taken.
    if (measured > 0 && Math.abs(measured - width) > 0.5) setWidth(measured);
  };
  return (
    <View style={styles.page}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View onLayout={({ nativeEvent }) => measure(nativeEvent.layout.width)}>
          <GongluePlatformChannelBody
            gonglueList={column?.gonglue_list ?? []}
            contentInnerWidth={width}
            button={column?.button}
          />
        </View>
      </ScrollView>
    </View>
  );
});

const styles = StyleSheet.create({
  page: {
    flex: 1,
    marginTop: spacing.$8,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
  content: { padding: spacing.page, paddingBottom: spacing.$20 },
});
