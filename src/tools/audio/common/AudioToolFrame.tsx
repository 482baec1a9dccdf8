import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';
import { useSafeAreaInsetsStyle } from '@/components';
import {
  ANDROID_PUBLIC_DOWNLOAD_AUDIO_OPEN_DOCUMENT_ARG,
  getAndroidPublicDownloadDescription,
} from '@/media';
import { controlStyles } from '@/tools/common/controls/look';
import { SaveLocationCard } from '@/tools/common/controls/SaveLocationCard';
import { type FramedTool, ToolFrame, type ToolFrameProps } from '@/tools/common/frame/ToolFrame';
import type { AudioPreview } from '@/tools/common/sound/AudioPreview';

interface AudioToolFrameProps extends ToolFrameProps {
  /** "导出" is disabled until the preview has loaded. */
  tool: FramedTool & { preview?: AudioPreview };
  /** False for a tool that renders `AudioSaveLocation` itself or needs none. */
  hasSaveLocation?: boolean;
  /** Does not scroll with the cards. */
  footer?: ReactNode;
  /** Scrolls to the top whenever this value changes. */
  scrollToTopOn?: string;
}

/** The layout of an audio tool: its children are cards in a scroll view. */
export const AudioToolFrame = observer((props: AudioToolFrameProps) => {
  const { hasSaveLocation = true, footer, scrollToTopOn, children, ...frame } = props;
  const insets = useSafeAreaInsetsStyle(footer ? [] : ['bottom'], 'margin');
  const isLoading = frame.tool.preview?.isLoaded === false;
  const scroller = useRef<ScrollView>(null);
  useEffect(() => {
    if (scrollToTopOn) scroller.current?.scrollTo({ y: 0 });
  }, [scrollToTopOn]);
  return (
    <ToolFrame {...frame} exportDisabled={frame.exportDisabled || isLoading}>
      <ScrollView
        ref={scroller}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[controlStyles.cards, insets]}
      >
        {children}
        {hasSaveLocation && <AudioSaveLocation />}
      </ScrollView>
      {footer}
    </ToolFrame>
  );
});

export const AudioSaveLocation = () => (
  <SaveLocationCard
    folder={ANDROID_PUBLIC_DOWNLOAD_AUDIO_OPEN_DOCUMENT_ARG}
    description={getAndroidPublicDownloadDescription('audio')}
  />
);
