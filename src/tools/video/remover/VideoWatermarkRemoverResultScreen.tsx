/*
 * Plays the result of a removal from the URL in the route's parameters and saves it to the album.
 * Without a valid web URL, a notice takes the player's place and saving is disabled.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackButton, Header, Screen, WideButton } from '@/components';
import { VideoPlayer } from '@/media/player';
import type { ScreenProps } from '@/services/routes';
import { isWebUrl } from '@/services/validators';
import { useSaveResult } from '@/tasks';
import { $styles, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { StageNotice } from '../common/StageNotice';

export function VideoWatermarkRemoverResultScreen({
  route,
}: ScreenProps<'VideoWatermarkRemoverResult'>) {
  const url = route.params?.resultUrl?.trim() ?? '';
  const hasVideo = isWebUrl(url);
  // Keeps the URL that failed instead of a flag, so a different URL in the parameters gets a fresh
  // player without any reset. A playback failure does not disable saving, which depends only on
  // the URL.
  const [failedUrl, setFailedUrl] = useState<string>();
  const file = { url, type: 'video', prefix: 'video_erase_' } as const;
  const { isSaving, handleSave } = useSaveResult(file, { showsOverlay: true });
  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header title="消除结果" LeftActionComponent={<BackButton />} />
      <View style={controlStyles.stage}>
        {hasVideo && failedUrl !== url ? (
          <VideoPlayer
            source={{ uri: url }}
            style={$styles.flex1}
            onError={() => setFailedUrl(url)}
          />
        ) : (
          <StageNotice text={hasVideo ? '视频加载失败' : '暂无结果视频'} />
        )}
      </View>
      <WideButton
        text="保存到相册"
        disabled={isSaving || !hasVideo}
        style={styles.save}
        onPress={handleSave}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  save: { marginTop: spacing.$16, marginBottom: spacing.$16, marginHorizontal: spacing.$16 },
});
