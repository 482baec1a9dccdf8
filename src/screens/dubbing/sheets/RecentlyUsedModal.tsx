/*
 * Shows the voice that is selected at the moment as a single card in a sheet. The store decides
 * both whether the sheet is visible and which voice the card gets. The button on the card and the
 * dismissal of the sheet end in the same call, which just clears the visibility flag, as the voice
 * on the card is already the selected one.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button, Card, Text } from '@/components';
import { radius, spacing } from '@/theme';
import { AnchorAvatar } from '../components/avatars';
import { DubbingSheet } from '../components/DubbingSheet';
import { EmotionTag } from '../components/EmotionTag';
import { RatesChip } from '../components/RatesChip';
import { defaultSettings } from '../model/settings';
import type { VoiceInfo } from '../model/types';
import { isClone } from '../model/voices';
import { DubbingContentController } from '../workspace/DubbingContentController';

/**
 * The rates are the default settings and the emotion is taken from the voice's own list, so
 * neither follows what the user has set for this voice.
 */
function RecentlyUsedModalItem({ data, onUse }: { data: VoiceInfo; onUse(): void }) {
  // A voice with no list, or with an empty one, gives undefined here, and the tag is left out.
  const emotion = data.emotion_list?.[0];
  return (
    <Card style={styles.row}>
      <AnchorAvatar data={data} size={51} />
      <View style={styles.texts}>
        <View style={styles.row}>
          <Text text={data.voice_name} weight="700" numberOfLines={isClone(data) ? 2 : 1} />
          {emotion && <EmotionTag title={emotion.emotion_title} />}
        </View>
        <RatesChip speed={defaultSettings.speed_rate} volume={defaultSettings.volume_rate} />
      </View>
      <Button
        type="secondary"
        text="使用"
        textProps={{ size: '14' }}
        style={styles.use}
        onPress={onUse}
      />
    </Card>
  );
}

export const RecentlyUsedModal = observer(() => {
  const store = DubbingContentController.shared();
  const close = () => store.setRecentlyUsedModalVisible(false);
  return (
    <DubbingSheet
      title="最近使用的主播"
      isVisible={store.isRecentlyUsedModalVisible}
      onClose={close}
      style={styles.sheet}
    >
      {/* The list only contains the current voice. */}
      {store.voice.selectedAnchor && (
        <RecentlyUsedModalItem data={store.voice.selectedAnchor} onUse={close} />
      )}
    </DubbingSheet>
  );
});

const styles = StyleSheet.create({
  sheet: { height: 648 },
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: spacing.$6 },
  use: { width: 60, height: 32, borderRadius: radius.$16 },
});
