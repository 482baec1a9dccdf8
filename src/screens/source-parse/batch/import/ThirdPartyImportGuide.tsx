/*
 * Shows how to bring a file into the app from elsewhere, as a page with a back button above the
 * steps. Types 0 and 1 are two static picture steps that differ in the first one alone. Type 2
 * hands over to `WifiGuide`, which runs the transfer server while it is mounted, so showing or
 * leaving that type also starts or stops the server.
 */
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, View } from 'react-native';
import { Button, Text } from '@/components';
import { spacing } from '@/theme';
import {
  IMG_TEXT_PARSE_GUIDE_STEP2,
  IMG_TEXT_PARSE_GUIDE_VOICE_STEP1,
  IMG_TEXT_PARSE_GUIDE_WX_STEP1,
} from '@/theme/pictures';
import { GuideCard } from './GuideCard';
import { WifiGuide, type WifiGuideProps } from './WifiGuide';

/** 0: shared from the voice memo app, 1: shared from another app, 2: sent over Wi-Fi. */
export type ImportGuideType = 0 | 1 | 2;

/**
 * The picture takes the full width at an aspect ratio of 2.5, so a card 300 wide inside shows it
 * 120 high.
 */
const Step = ({ text, picture }: { text: string; picture: ImageSourcePropType }) => (
  <GuideCard>
    <Text text={text} size="14" weight="500" />
    <Image source={picture} resizeMode="contain" style={styles.picture} />
  </GuideCard>
);

const VoiceStep = () => (
  <Step
    text={'1、打开手机自带的"语音备忘录"，对音频进行分享'}
    picture={IMG_TEXT_PARSE_GUIDE_VOICE_STEP1}
  />
);
const AppStep = () => (
  <Step text="1、在微信或其他软件中分享" picture={IMG_TEXT_PARSE_GUIDE_WX_STEP1} />
);

interface Props extends WifiGuideProps {
  /**
   * The Wi-Fi props are required for each type, though types 0 and 1 do not read them.
   */
  type: ImportGuideType;
  onBack: () => void;
}

export const ThirdPartyImportGuide = ({ type, onBack, ...wifi }: Props) => (
  <View style={styles.page}>
    <Button
      text="返回"
      type="text"
      iconProps={{ icon: 'back_small', size: 14 }}
      textProps={{ size: '14', weight: '500' }}
      onPress={onBack}
      style={styles.back}
    />
    {type === 2 ? (
      <WifiGuide {...wifi} />
    ) : (
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.steps}>
        {type === 0 ? <VoiceStep /> : <AppStep />}
        <Step text={'2、点击"Tamble"APP打开'} picture={IMG_TEXT_PARSE_GUIDE_STEP2} />
      </ScrollView>
    )}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, gap: spacing.$12 },
  back: { alignSelf: 'flex-start', height: 24 },
  steps: { gap: spacing.$12 },
  picture: { width: '100%', aspectRatio: 2.5 },
});
