/*
 * Draws a card for one generated sound, with a player and the actions on it. The track name picks
 * the title picture, its spoken label and the file name prefix; the address goes to the player and
 * to the actions. Saving, sharing and trimming are done by imported functions, so the card holds
 * no state and waits for no result. A notice between the buttons and the tools names the folder
 * for saved files and opens it on a tap.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { Button, Icon, Text, Triangle } from '@/components';
import { AudioQuickPlayer } from '@/media/player';
import { Gradient } from '@/platform/views';
import { AppConfig } from '@/services/AppConfig';
import { copy } from '@/services/clipboard';
import { colors, radius, spacing } from '@/theme';
import {
  audioFolderDescription,
  openAudioFolder,
  saveAudioAsVideo,
  saveAudioFile,
  shareAudio,
  trimAudio,
} from './resultActions';

/**
 * The title is a picture, so its text is repeated as an accessibility label. The prefix is passed
 * to both save actions, as a file and as a video.
 */
const tracks = {
  voice: { titleImage: 'rensheng.png', saveFilePrefix: '人声_', headerAccessibilityLabel: '人声' },
  accompaniment: {
    titleImage: 'banzou.png',
    saveFilePrefix: '伴奏_',
    headerAccessibilityLabel: '伴奏',
  },
  denoised: {
    titleImage: 'yijiangzao.png',
    saveFilePrefix: '降噪_',
    headerAccessibilityLabel: '已降噪音频',
  },
};

/**
 * Derived from the table, so a new entry there extends the type and a caller cannot name a track
 * without a title and prefix.
 */
export type Track = keyof typeof tracks;

/**
 * Each function is called with the sound's address as its single argument, so a new tool has to
 * work from that alone. The text is also the key of the button and must be unique.
 */
const tools = [
  { text: '分享音频文件', icon: 'mp3_1', use: shareAudio },
  { text: '复制音频链接', icon: 'link_5', use: copy },
  { text: '音频剪裁', icon: 'cut_1', use: trimAudio },
] as const;

const buttonText = { size: '14', weight: '500' };
/**
 * Shared by the notice and the small triangle above it, so that the two look like one speech
 * bubble.
 */
const noticeGround = '#FFF1EC';

/** A generated sound with all its actions. */
export function AudioToolResultCard({ track, audioUrl }: { track: Track; audioUrl: string }) {
  const { titleImage, saveFilePrefix, headerAccessibilityLabel } = tracks[track];
  return (
    <View style={styles.card}>
      <Gradient colors={['#EFECFF', colors.white]} style={styles.glow} />
      <Image
        accessibilityRole="image"
        accessibilityLabel={headerAccessibilityLabel}
        source={{ uri: `${AppConfig.ImageCdnUrl}/tamble/imgs/tool/${titleImage}` }}
        resizeMode="contain"
        style={styles.title}
      />
      <AudioQuickPlayer audioPath={audioUrl} embedPlain />
      <View style={styles.buttons}>
        <Button
          type="assistant"
          text="存文件"
          textProps={buttonText}
          style={[styles.button, styles.narrow]}
          onPress={() => saveAudioFile(audioUrl, saveFilePrefix)}
        />
        <Button
          type="assistant"
          text="分享到微信"
          textProps={buttonText}
          iconProps={{ icon: 'wechat_2', size: 18 }}
          style={styles.button}
          onPress={() => shareAudio(audioUrl)}
        />
        <Button
          type="primary-linear-gradient"
          text="保存到相册"
          textProps={buttonText}
          style={styles.button}
          onPress={() => saveAudioAsVideo(audioUrl, saveFilePrefix)}
        />
      </View>
      <Pressable accessibilityRole="button" style={styles.notice} onPress={openAudioFolder}>
        <Triangle
          width={11}
          height={6}
          direction="up"
          color={noticeGround}
          style={styles.pointer}
        />
        <Text
          text={`音频文件将会保存到：${audioFolderDescription}`}
          size="11"
          style={styles.place}
        />
        <Text text="去查看" size="11" weight="500" style={styles.link} />
        <Icon icon="arrow_blue" size={10} color={colors.error} />
      </Pressable>
      <View style={styles.tools}>
        {tools.map(({ text, icon, use }) => (
          <Button
            key={text}
            type="text"
            vertical
            text={text}
            textProps={{ size: '12', style: styles.toolText }}
            iconProps={{ icon, size: 28, color: colors.tint, containerStyle: styles.toolIcon }}
            style={styles.tool}
            onPress={() => use(audioUrl)}
          />
        ))}
      </View>
    </View>
  );
}

/**
 * The glow is positioned absolutely and drawn first, so it lies behind the content, and the hidden
 * overflow cuts it to the card's rounded corners. The title is 28 high and 28 × 4.25 = 119 wide.
 * The buttons share their row by flex: the narrow style follows the common one and replaces 131
 * with 77, so 339 points left after the gaps split into 77, 131 and 131. The pointer's top of -6
 * matches the triangle's height of 6, which sets it right on the notice's upper edge. Each tool
 * takes a quarter of the row, so three fill 75%.
 */
const styles = StyleSheet.create({
  card: {
    gap: spacing.$12,
    padding: spacing.$12,
    borderWidth: 1,
    borderColor: colors.palette.primary20,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  glow: { position: 'absolute', top: 0, left: 0, right: 0, height: 72 },
  title: { width: 28 * 4.25, height: 28 },
  buttons: { flexDirection: 'row', gap: spacing.$8 },
  button: { flex: 131, height: 43, borderRadius: radius.$10 },
  narrow: { flex: 77 },
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$2,
    padding: spacing.$8,
    borderRadius: radius.$8,
    backgroundColor: noticeGround,
  },
  pointer: { position: 'absolute', top: -6, left: 32 },
  place: { flex: 1, marginRight: spacing.$8, color: colors.error },
  link: { color: colors.error },
  tools: { flexDirection: 'row' },
  tool: { width: '25%' },
  toolIcon: { padding: spacing.$6, borderRadius: radius.$12, backgroundColor: colors.tintFill },
  toolText: { color: colors.textSecondary },
});
