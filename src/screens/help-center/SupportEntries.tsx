/*
 * The top of the help center offers a banner, a button that looks like a search field, and a row
 * of shortcuts. Nothing is typed or loaded here: the search button opens the search screen, and
 * each shortcut runs the handler from its table entry.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Button } from '@/components';
import { navigate } from '@/services/navigation';
import { UserStore } from '@/services/user';
import { toKeFu } from '@/services/webPages';
import { $styles, colors, radius, spacing } from '@/theme';
import { IMG_HELP_CENTER_SEARCH, IMG_HELP_CENTER_TITLE } from '@/theme/pictures';

/**
 * The text doubles as the React key, so it must be unique. The const assertion keeps the icon
 * names as literal types instead of widening them to string.
 */
const TOOLS = [
  { text: '联系客服', icon: 'kf_3', onPress: toKeFu },
  { text: '工具中心', icon: 'tool_1', onPress: () => navigate('HomeAllTools') },
  {
    text: '我要反馈',
    icon: 'edit_1',
    // Navigation happens only if checkLogin returns something truthy. The store is looked up on
    // press, so the login state is the current one.
    onPress: () => UserStore.shared().checkLogin() && navigate('Feedback'),
  },
] as const;

/** Content above the questions: the banner, the search button and other ways to get help. */
export const SupportEntries = () => (
  <View style={styles.block}>
    <View style={styles.banner}>
      <Image source={IMG_HELP_CENTER_TITLE} style={styles.title} />
      <Image source={IMG_HELP_CENTER_SEARCH} style={styles.picture} />
    </View>
    <Button
      text="搜索您的问题"
      textProps={{ size: '14', style: styles.hint }}
      iconProps={{ icon: 'search_2', size: 14, color: colors.textDim }}
      gap={8}
      radius={radius.$12}
      style={styles.search}
      onPress={() => navigate('HelpCenterSearch')}
    />
    <View style={styles.tools}>
      {TOOLS.map(({ text, icon, onPress }) => (
        <Button
          key={text}
          type="text"
          vertical
          enableHaptics
          text={text}
          textProps={{ size: '13', style: styles.label }}
          iconProps={{ icon, size: 40 }}
          gap={6}
          style={$styles.flex1}
          onPress={onPress}
        />
      ))}
    </View>
  </View>
);

/**
 * The banner pictures have fixed widths, 183.79 + 143 = 326.79 together, and the remaining width
 * falls between them. Aligned at the bottom, the title starts 92 - 76.14 = 15.86 below the top of
 * the picture.
 */
const styles = StyleSheet.create({
  block: { paddingHorizontal: spacing.page, paddingBottom: spacing.$12 },
  banner: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    paddingHorizontal: spacing.$6,
  },
  title: { width: 183.79, height: 76.14 },
  picture: { width: 143, height: 92 },
  search: { height: 44, justifyContent: 'flex-start', paddingHorizontal: spacing.$14 },
  hint: { color: colors.textDim },
  tools: {
    flexDirection: 'row',
    marginTop: spacing.$12,
    paddingVertical: spacing.$14,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  label: { color: colors.text },
});
