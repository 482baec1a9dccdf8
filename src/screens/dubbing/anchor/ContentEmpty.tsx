/*
 * Fills a tab that has no voices with a picture and a text chosen by the tab's type. For cloned
 * voices it adds a button that leads to the page for cloning.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { popToTop } from '@/services/navigation';
import { colors, spacing } from '@/theme';
import { IMG_COMMON_EMPTY, IMG_DUBBING_COLLECT_EMPTY } from '@/theme/pictures';
import { MainButton } from '../components/ActionRow';
import { DubbingController, TabPage } from '../model/DubbingController';

/**
 * Keyed by group type, with one entry per line of text. Types without an entry, such as those of
 * ordinary groups, get the general text in ContentEmpty.
 */
const texts: Record<string, string[]> = {
  recent: ['暂无最近使用的主播', '去其他分类选用后会出现在这里'],
  clone: ['还没有克隆好的主播哦'],
  template: ['暂无配音模板'],
  favorite: ['还没有收藏的主播哦~', '快去收藏你喜欢的声音吧'],
};

/**
 * Selects the clone tab before going back, so the tab is already set when the first screen of the
 * stack appears.
 */
function openClonePage() {
  DubbingController.shared().setTabActiveIndex(TabPage.clone);
  popToTop();
}

/** Shown in an empty tab of the given type. */
export const ContentEmpty = ({ type = '' }: { type?: string }) => (
  <View style={styles.centre}>
    {type === 'favorite' ? (
      <Image source={IMG_DUBBING_COLLECT_EMPTY} style={styles.stars} />
    ) : (
      <Image source={IMG_COMMON_EMPTY} style={styles.box} />
    )}
    <Text text={(texts[type] ?? ['该分类下暂无主播']).join('\n')} size="13" style={styles.text} />
    {type === 'clone' && (
      <MainButton text="去克隆声音" style={styles.button} onPress={openClonePage} />
    )}
  </View>
);

const styles = StyleSheet.create({
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.$12 },
  stars: { width: 268, height: 109 },
  box: { width: 129, height: 79 },
  text: { lineHeight: 22, textAlign: 'center', color: colors.textDim },
  button: { width: 127 },
});
