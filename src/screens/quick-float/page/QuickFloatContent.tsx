/*
 * Builds the page of the float ball from a possible warning and four cards, all fed by one
 * controller that lives as long as the page. The controller's listeners start on mount, and its
 * state is read again whenever the screen gains focus. The observer wrappers redraw the page or
 * the types card when the observable values they read change. Taps go back to the controller or
 * its settings, so no card here keeps a copy of the state.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { SettingCard, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import type { BallSettings } from '../store/BallSettings';
import { QuickFloatController } from '../store/QuickFloatController';
import { BehaviorCard } from './BehaviorCard';
import { card } from './cardStyles';
import { MainCard } from './MainCard';
import { NotesCard } from './NotesCard';

/**
 * Each key must be a field name of the settings' types, because it indexes them and is passed to
 * toggleType. The const assertion keeps the keys as literals, which that typing needs.
 */
const TYPES = [
  { key: 'video', label: '视频' },
  { key: 'images', label: '图集' },
  { key: 'cover', label: '封面' },
] as const;

/**
 * Taking toggleType out of the settings works only because BallSettings binds its methods. A tap
 * that would clear the last tick changes nothing in types, so the box stays ticked.
 */
const TypesCard = observer(({ settings: { types, toggleType } }: { settings: BallSettings }) => (
  <SettingCard>
    <View style={card.padded}>
      <Text text="下载内容设置" size="15" weight="600" />
      <Text text="点悬浮球时，按勾选类型自动下载（至少选一项）" size="12" style={card.dim} />
      <View style={card.row}>
        {TYPES.map(({ key, label }) => (
          <Pressable
            key={key}
            accessibilityRole="checkbox"
            accessibilityState={{ checked: types[key] }}
            accessibilityLabel={label}
            style={[card.row, card.box, styles.type, types[key] && styles.chosen]}
            onPress={() => toggleType(key)}
          >
            <View style={[styles.tickBox, types[key] && styles.ticked]}>
              {types[key] && <Text text="✓" size="12" weight="700" style={styles.tick} />}
            </View>
            <Text text={label} size="14" weight="500" style={types[key] && card.tint} />
          </Pressable>
        ))}
      </View>
    </View>
  </SettingCard>
));

export default observer(function QuickFloatContent() {
  // The initializer function runs once; passing a new controller directly would construct one on
  // every render.
  const [controller] = useState(() => new QuickFloatController());
  const { unsupportedReason } = controller;
  // The function that setup returns becomes the effect's cleanup, so the listeners go when the
  // page unmounts.
  useEffect(controller.setup, []);
  // useFocusEffect runs again when its callback changes. The bound load keeps one identity, so a
  // redraw doesn't cause another load.
  useFocusEffect(controller.load);
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
      {unsupportedReason && (
        <View style={[card.box, card.padded, card.warningBox]}>
          <Text text="⚠ 设备不支持" size="15" weight="600" style={card.warning} />
          <Text text={unsupportedReason} size="13" style={card.body} />
        </View>
      )}
      <MainCard controller={controller} />
      <TypesCard settings={controller.settings} />
      <BehaviorCard controller={controller} />
      <NotesCard reason={unsupportedReason} />
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  page: { gap: spacing.$10, padding: spacing.page },
  type: { flex: 1, justifyContent: 'center' },
  chosen: { backgroundColor: colors.tintFill },
  tickBox: {
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.$4,
    borderColor: colors.palette.neutral500,
  },
  ticked: { borderColor: colors.tint, backgroundColor: colors.tint },
  tick: { color: colors.white },
});
