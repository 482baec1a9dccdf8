/*
 * Renders gallery samples of the header and of two screen backgrounds. It keeps no state and
 * passes no press handlers, so the samples show layout rather than behaviour. Both screen samples
 * sit in a View of fixed height, which gives them a bounded space inside the gallery page.
 */
import { View } from 'react-native';
import {
  BackButton,
  CloseButton,
  Header,
  PressableIcon,
  Screen,
  ScreenGradientBackground,
  Text,
} from '@/components';
import { colors } from '@/theme';
import { GalleryItem } from '../Section';

/**
 * Long enough to compete with the side buttons for room, so the two headers using it show how a
 * title is fitted with and without titleMode.
 */
const long = '很长很长很长很长很长很长很长很长很长很长很长很长的标题';

export const FrameSection = () => (
  <>
    <GalleryItem name="Header">
      <Header title="标题" LeftActionComponent={<BackButton />} rightText="保存" />
      <Header title={long} titleMode="flex" leftIcon="back_small" rightIcon="setting_1" />
      <Header title={long} LeftActionComponent={<CloseButton />} />
      <Header
        leftIcon="back_small"
        RightActionComponent={<PressableIcon icon="kf_1" size={22} accessibilityLabel="客服" />}
      />
    </GalleryItem>
    <GalleryItem name="Screen">
      <View style={{ height: 120 }}>
        <Screen backgroundColor="#30394C" contentContainerStyle={{ padding: 12 }}>
          <Text text="backgroundColor" style={{ color: colors.palette.neutral100 }} />
        </Screen>
      </View>
    </GalleryItem>
    <GalleryItem name="ScreenGradientBackground">
      <View style={{ height: 400 }}>
        <ScreenGradientBackground />
      </View>
    </GalleryItem>
  </>
);
