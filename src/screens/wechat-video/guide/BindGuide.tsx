/*
 * Shows the guide for binding a WeChat account as a scrolling page: an optional notice, a card
 * with the steps and, if there is one, a tutorial video. Pictures and video come from the extra
 * data of the tab, and a missing entry leaves out its part. The QR code and the binding code are
 * not passed down, since their blocks read them from the shared controller.
 */
import { useRef } from 'react';
import { Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AutoImage, Button, Text } from '@/components';
import { CoveredVideo } from '@/media/player';
import type { SourceInfoItem } from '@/screens/source-parse';
import { colors, radius, scale, spacing } from '@/theme';
import { BindBlock, QrBlock } from './blocks';

const Step = ({ uri, width }: { uri?: string; width: number }) =>
  uri ? <Image source={{ uri }} resizeMode="contain" style={{ width, height: 29 }} /> : null;

export function BindGuide({ data: { extra = {} } }: { data: SourceInfoItem }) {
  const { video_url: video, video_cover_image_url: poster } = extra.video_guide_info ?? {};
  // The window width minus what surrounds the video on both sides: the page padding, the card
  // padding and the card's border of 1. It has to follow the styles below. The height limit
  // derives from it, so a width of 331 allows a height of 250.
  const videoWidth = useWindowDimensions().width - 2 * (spacing.page + spacing.$12 + 1);
  const page = useRef<ScrollView>(null);
  // A ref and not state, because the position is needed only when the button is pressed and must
  // not cause a render.
  const videoTop = useRef(0);
  return (
    <ScrollView ref={page} showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
      {!!extra.forbid_notice_image && (
        <AutoImage source={{ uri: extra.forbid_notice_image }} maxWidth={355 * scale} />
      )}
      <View style={styles.card}>
        <View style={styles.heading}>
          <Step uri={extra.step1_image} width={186} />
          {!!video && (
            <Button
              type="info"
              text="视频教程"
              textProps={{ size: '12' }}
              iconProps={{ icon: 'video_1', size: 14 }}
              rightIconProps={{ icon: 'arrow_black', size: 10 }}
              style={styles.toVideo}
              onPress={() => page.current?.scrollTo({ y: videoTop.current })}
            />
          )}
        </View>
        <QrBlock />
        <Step uri={extra.step2_image} width={303} />
        <BindBlock />
        <Step uri={extra.step3_image} width={254} />
      </View>
      {!!video && (
        <View
          style={styles.card}
          onLayout={({ nativeEvent }) => {
            // The card is a direct child of the scroll content, so its y is already the offset to
            // scroll to. It is updated on every layout, for instance when the notice picture above
            // changes height.
            videoTop.current = nativeEvent.layout.y;
          }}
        >
          <Text text={'\u{1F5A5}\uFE0F 视频号下载体验视频'} size="15" weight="600" />
          <CoveredVideo
            uri={video}
            cover={poster}
            maxWidth={videoWidth}
            maxHeight={videoWidth / 1.324}
            style={styles.video}
          />
        </View>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: spacing.$10, paddingHorizontal: spacing.page, paddingBottom: spacing.$16 },
  card: {
    gap: spacing.$12,
    padding: spacing.$12,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  toVideo: { height: 28, paddingHorizontal: spacing.$8, borderRadius: radius.$14 },
  video: { borderRadius: radius.$10 },
});
