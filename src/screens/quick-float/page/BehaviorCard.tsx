/*
 * Shows the settings of the floating ball: docking, the work period with its break, and temporary
 * hiding. The components hold no state; they read from the controller and its settings, and pass
 * each change back there. Lasting behaviour goes through `settings`, while temporary hiding goes
 * through the controller and depends on the main switch. The parts that read changing values are
 * observers, so each redraws for the values it uses.
 */
import { observer } from 'mobx-react-lite';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button, SettingCard, Switch, SwitchRow, Text } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import type { BallSettings } from '../store/BallSettings';
import { type QuickFloatController, SWITCH_ON_FIRST } from '../store/QuickFloatController';
import { formatTime, WEEKDAY_LABELS } from '../store/settings';
import { TimeButton } from '../time/TimeButton';
import { card } from './cardStyles';

type Props = { controller: QuickFloatController };

/**
 * `of` is the prefix of the time names: '' gives `Start` and `End`, and 'Exclude' gives
 * `ExcludeStart` and `ExcludeEnd`. It needs no observer, because it only hands the settings on and
 * reads no value from them.
 */
const Period = ({ settings, of }: { settings: BallSettings; of: '' | 'Exclude' }) => (
  <View style={card.row}>
    <TimeButton settings={settings} target={`${of}Start`} />
    <Text text="至" size="13" style={card.dim} />
    <TimeButton settings={settings} target={`${of}End`} />
  </View>
);

const WorkPeriod = observer(({ settings }: { settings: BallSettings }) => {
  // The stored weekdays count from 1, in the order of the labels, so the button at index 0 checks
  // and toggles day 1. Each place below that uses the index has to add the 1.
  const { dndWeekdays, dndExcludeEnabled } = settings.behavior;
  // The times of the break stay editable while its switch is off, so they can be set before it is
  // turned on.
  return (
    <View style={[card.padded, styles.details]}>
      <Period settings={settings} of="" />
      <View style={card.row}>
        {WEEKDAY_LABELS.map((label, index) => (
          <Button
            key={label}
            type={dndWeekdays.includes(index + 1) ? 'primary' : 'info'}
            text={label}
            textProps={{ size: '13', weight: '500' }}
            accessibilityRole="checkbox"
            accessibilityState={{ checked: dndWeekdays.includes(index + 1) }}
            style={styles.day}
            onPress={() => settings.toggleWeekday(index + 1)}
          />
        ))}
      </View>
      <View style={[card.padded, styles.break]}>
        <View style={card.row}>
          <View style={styles.texts}>
            <Text text="午休时段隐藏" size="13" weight="500" />
            <Text text="工作时段内，该时间段仍隐藏悬浮球" size="11" style={card.dim} />
          </View>
          <Switch
            size="small"
            value={dndExcludeEnabled}
            accessibilityLabel="午休时段隐藏"
            onValueChange={(isOn) => settings.change({ dndExcludeEnabled: isOn })}
          />
        </View>
        <Period settings={settings} of="Exclude" />
      </View>
    </View>
  );
});

const TempHidden = observer(({ controller }: Props) => {
  const { isEnabled } = controller;
  // Hiding only counts while the ball is enabled. If the main switch is off, this one shows off
  // and the warning box is gone, even if the controller still reports the ball as hidden.
  const isHidden = isEnabled && controller.isTempHidden;
  // Only shown while the ball is enabled; otherwise `SWITCH_ON_FIRST` takes its place.
  const note = isHidden ? '悬浮球已隐藏，关闭可恢复' : '手动隐藏悬浮球，回到 App 后自动恢复显示';
  // The switch is faded but not disabled when the ball is off, so a press still reaches the
  // controller, which has to handle that case. The controller's methods are passed on as bare
  // callbacks and must work without being called on it.
  return (
    <View style={card.padded}>
      <View style={card.row}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="临时隐藏说明"
          style={styles.texts}
          onPress={controller.explainTempHidden}
        >
          <Text text="临时隐藏" size="14" weight="500" />
          <Text text={isEnabled ? note : SWITCH_ON_FIRST} size="11" style={card.dim} />
        </Pressable>
        <Switch
          value={isHidden}
          accessibilityLabel="临时隐藏"
          style={!isEnabled && styles.faded}
          onValueChange={controller.setTempHidden}
        />
      </View>
      {isHidden && (
        <Pressable
          accessibilityRole="button"
          style={[card.row, card.box, card.warningBox]}
          onPress={() => controller.setTempHidden(false)}
        >
          <Text text="悬浮球已临时隐藏" size="13" style={[$styles.flex1, card.warning]} />
          <Text text="点击恢复" size="13" weight="600" style={card.warning} />
        </Pressable>
      )}
    </View>
  );
});

export const BehaviorCard = observer(({ controller }: Props) => {
  // `change` is taken off its object and called alone in the handlers below, so it has to be bound
  // to the settings.
  const { behavior, change } = controller.settings;
  // Serves as the note of the work period switch while that is on. Reading the times here makes
  // the card redraw when one of them is changed in `WorkPeriod`.
  const period = `${formatTime(behavior, 'Start')} - ${formatTime(behavior, 'End')}  点击时间可修改`;
  // Each switch passes on its own field only. `WorkPeriod` is mounted just while `dndEnabled` is
  // on, whereas `TempHidden` stays visible for every setting.
  return (
    <SettingCard>
      <View style={[card.row, card.padded, styles.heading]}>
        <Text text="悬浮球设置" size="15" weight="600" style={$styles.flex1} />
        <Text text="长按悬浮球，可快捷隐藏" size="11" style={card.dim} />
      </View>
      <SwitchRow
        title="自动贴边半隐"
        note="静止后自动收到屏幕边缘"
        value={behavior.autoDock}
        onValueChange={(autoDock) => change({ autoDock })}
      />
      <SwitchRow
        title="下载完自动收起"
        note="全部下载完成后收到边缘"
        value={behavior.doneAutoDock}
        onValueChange={(doneAutoDock) => change({ doneAutoDock })}
      />
      <SwitchRow
        title="仅在工作时间段显示"
        note={behavior.dndEnabled ? period : '开启后仅在所选星期与工作时段显示悬浮球，其余时间隐藏'}
        value={behavior.dndEnabled}
        onValueChange={(dndEnabled) => change({ dndEnabled })}
      />
      {behavior.dndEnabled && <WorkPeriod settings={controller.settings} />}
      <TempHidden controller={controller} />
    </SettingCard>
  );
});

const styles = StyleSheet.create({
  heading: { paddingBottom: spacing.$4 },
  details: { paddingVertical: spacing.$2 },
  texts: { flex: 1, gap: spacing.$4 },
  day: { flex: 1, height: 34, borderRadius: radius.$10 },
  break: { borderWidth: 1, borderColor: colors.border, borderRadius: radius.$10 },
  faded: { opacity: 0.45 },
});
