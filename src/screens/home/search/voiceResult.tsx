/*
 * Renders a voice found by the search as a card with avatar, name, tags and description. Two
 * buttons lead on from it: one starts dubbing with the voice, and the other, shown only for an
 * item that has a demo, opens the case search for the voice's name. The tags are a component of
 * their own that takes its height from the caller.
 */
import { StyleSheet, View } from 'react-native';
import { Button, TagImages, Text } from '@/components';
import {
  AnchorAvatar,
  type AnchorListItem,
  DubbingCaseSearchController,
  dubWithVoice,
  resolveVoiceInfoTagUrls,
  type VoiceInfo,
} from '@/screens/dubbing';
import { navigate } from '@/services/navigation';
import { quietly } from '@/services/quietly';
import { $styles, colors, radius, spacing } from '@/theme';

/**
 * Also sets the indent of the description: 50 plus the gap of `line`, so that its text starts
 * below the name and not below the avatar.
 */
const AVATAR_SIZE = 50;

/**
 * A missing emotion list counts as zero emotions when the tags are resolved.
 */
export const VoiceTags = ({ voice, height }: { voice: VoiceInfo; height: number }) => (
  <TagImages
    uris={resolveVoiceInfoTagUrls(voice.tag_list, voice.emotion_list?.length ?? 0)}
    height={height}
  />
);

/**
 * The name goes to the shared controller and not into the route parameters. The call isn't
 * awaited, so the screen opens without waiting for its result.
 */
function openCases({ voice_name }: VoiceInfo) {
  quietly(DubbingCaseSearchController.shared().didHotWordClicked(voice_name));
  navigate('DubbingCaseSearch');
}

export function ResultTabsContentHotAnchorItem({
  item: { voice_info: voice, is_have_demo },
}: {
  item: AnchorListItem;
}) {
  // An entry can come without voice data, and then renders nothing.
  if (!voice) return null;
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <AnchorAvatar data={voice} size={AVATAR_SIZE} />
        <View style={[$styles.flex1, styles.texts]}>
          <View style={styles.line}>
            <Text
              text={voice.voice_name}
              size="15"
              weight="600"
              numberOfLines={1}
              style={styles.name}
            />
            {is_have_demo && (
              <Button
                text="样例"
                textProps={{ size: '10', style: { color: colors.voice } }}
                rightIconProps={{ icon: 'triangle_black', size: 8, color: colors.voice }}
                gap={2}
                hitSlop={8}
                radius={radius.$6}
                style={styles.cases}
                onPress={() => openCases(voice)}
              />
            )}
          </View>
          <View style={[$styles.row, styles.texts]}>
            <VoiceTags voice={voice} height={20} />
          </View>
        </View>
        <Button
          type="primary"
          text="使用"
          textProps={{ size: '13', weight: '500' }}
          radius={radius.$8}
          style={styles.use}
          onPress={() => dubWithVoice(voice)}
        />
      </View>
      <Text text={voice.voice_des} size="12" numberOfLines={1} style={styles.description} />
    </View>
  );
}

/**
 * `name` may shrink, so a long name is cut to one line instead of pushing the demo button out of
 * the row.
 */
const styles = StyleSheet.create({
  card: {
    gap: spacing.$4,
    padding: spacing.$12,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.$10 },
  texts: { gap: spacing.$4 },
  name: { flexShrink: 1 },
  cases: { height: 18, paddingHorizontal: spacing.$6, borderWidth: 1, borderColor: colors.voice },
  use: { width: 51, height: 28 },
  description: { marginLeft: AVATAR_SIZE + spacing.$10, color: colors.textDim },
});
