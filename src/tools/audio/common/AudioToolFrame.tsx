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
  /** With a preview, "导出" waits until that has loaded. */
  tool: FramedTool & { preview?: AudioPreview };
  /** False for a tool that puts the card elsewhere, or has none. */
  hasSaveLocation?: boolean;
  /** Stays below the cards while they scroll. */
  footer?: ReactNode;
  /** Each new value brings the first cards into sight. */
  scrollToTopOn?: string;
}

/** A tool for sounds: its children are cards, which scroll above the one that tells where files go. */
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
