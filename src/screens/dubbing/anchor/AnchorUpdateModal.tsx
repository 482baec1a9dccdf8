/*
 * Shows a sheet in which the user changes the avatar, name and description of a cloned voice. The
 * draft lives in the `edits` store of DubbingAnchorController, not in the form. Each change goes
 * to `changeClone`, which replaces the draft object, and the observing modal then renders the form
 * again with the new one. Saving hands over the rendered draft, and closing goes through
 * `closeCloneSheet`, which can ask before changes are dropped.
 */
import { observer } from 'mobx-react-lite';
import { Image, Pressable, ScrollView, StyleSheet, TextInput, View } from 'react-native';
import { Card, Grid, Icon, Text } from '@/components';
import { AppConfig } from '@/services/AppConfig';
import { reportFailure } from '@/services/request';
import { $styles, colors, radius, spacing } from '@/theme';
import { MainButton } from '../components/ActionRow';
import { AnchorAvatarClone } from '../components/avatars';
import { DubbingSheet } from '../components/DubbingSheet';
import type { CloneUpdate } from './api';
import { DubbingAnchorController } from './DubbingAnchorController';

/**
 * These complete addresses serve both as image sources and as the values saved in `voice_avatar`.
 * The form finds the current avatar by comparing whole strings, so changing the path or the size
 * suffix would leave voices that were saved with the former string without a marked cell.
 */
const anchorAvatarList = [
  'Female_Young_General_162.png',
  'Female_Young_Character_3.png',
  'Female_Young_Sport_3.png',
  'Female_Young_Character_45.png',
  'Female_Young_Assistant_15.png',
  'Male_Young_Character_62.png',
  'Male_Young_General_123.png',
  'Male_Prime_Recitation_3.png',
  'Male_Young_General_98.png',
  'Male_Young_General_104.png',
].map((name) => `${AppConfig.ImageCdnUrl}/tamble/imgs/peiyin/voice/${name}#width=640&height=640`);

interface FieldProps {
  label: string;
  placeholder: string;
  value: string | undefined;
  maxLength: number;
  onChangeText(text: string): void;
}

/**
 * A controlled input with a counter above it. The default of an empty string keeps the input
 * controlled and lets `value.length` work when the value is undefined. The counter uses string
 * length, so "小明" with a maximum of 15 shows 2/15, while many emoji count as 2.
 */
const Field = ({ label, value = '', ...input }: FieldProps) => (
  <>
    <View style={styles.row}>
      <Text text={label} size="14" weight="500" style={$styles.flex1} />
      <Text text={`${value.length}/${input.maxLength}`} size="12" style={styles.dim} />
    </View>
    <TextInput
      {...input}
      value={value}
      placeholderTextColor={colors.palette.neutral500}
      style={styles.input}
    />
  </>
);

interface FormProps {
  draft: CloneUpdate;
  onChange(changes: Partial<CloneUpdate>): void;
  onSave(): void;
}

/**
 * Keeps no state of its own. The card at the top reads the same draft as the inputs, so it
 * previews every edit before it is saved.
 */
function CloneForm({ draft, onChange, onSave }: FormProps) {
  // Builds the change handler for one field. For example, `set('voice_name')('小明')` calls
  // `onChange({ voice_name: '小明' })`, and the other fields survive because the store merges the
  // change into the draft.
  const set = (field: keyof CloneUpdate) => (value: string) => onChange({ [field]: value });
  // With `handled`, a tap on an avatar counts at once while the keyboard is open, instead of being
  // spent on closing it. The save button stands outside the scroll view, so it stays in view.
  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
        <Card style={styles.row}>
          <AnchorAvatarClone data={draft} size={54} />
          <View style={$styles.flex1}>
            <Text text={draft.voice_name} weight="500" />
            <Text text={draft.voice_des} size="12" numberOfLines={2} style={styles.dim} />
          </View>
        </Card>
        <Text text="头像" size="14" weight="500" />
        <Grid columns={5} gap={{ x: 8, y: 12 }}>
          {anchorAvatarList.map((uri, index) => {
            // No cell is marked when the voice has an avatar from outside the list. It is then
            // kept on saving unless the user picks another one.
            const selected = uri === draft.voice_avatar;
            return (
              <Pressable
                key={uri}
                accessibilityRole="button"
                accessibilityLabel={`头像${index + 1}`}
                accessibilityState={{ selected }}
                style={[styles.cell, selected && styles.chosen]}
                onPress={() => set('voice_avatar')(uri)}
              >
                <Image source={{ uri }} style={styles.face} />
                {selected && <Icon icon="check_blue" size={18} containerStyle={styles.check} />}
              </Pressable>
            );
          })}
        </Grid>
        <Field
          label="名称"
          placeholder="请输入主播名称"
          value={draft.voice_name}
          maxLength={15}
          onChangeText={set('voice_name')}
        />
        <Field
          label="介绍"
          placeholder="请输入主播介绍"
          value={draft.voice_des}
          maxLength={100}
          onChangeText={set('voice_des')}
        />
      </ScrollView>
      <MainButton text="保存" onPress={onSave} />
    </>
  );
}

/**
 * CloneForm is a plain component and still stays current, because this observer reads
 * `cloneUpdate` and passes down a new object after each change. Mutating the draft in place would
 * not update the form.
 */
export const AnchorUpdateModal = observer(() => {
  const { edits } = DubbingAnchorController.shared();
  const { cloneUpdate } = edits;
  // There is no form until a voice has been opened for editing. A failed save is reported and
  // leaves the sheet open with the draft intact, since the store closes it only after the request
  // succeeds.
  return (
    <DubbingSheet
      title="编辑声音克隆信息"
      isVisible={edits.isAnchorUpdateModalVisible}
      onClose={edits.closeCloneSheet}
    >
      {cloneUpdate && (
        <CloneForm
          draft={cloneUpdate}
          onChange={edits.changeClone}
          onSave={() => edits.didCloneAnchorUpdateButtonClicked(cloneUpdate).catch(reportFailure)}
        />
      )}
    </DubbingSheet>
  );
});

/**
 * Cells have a transparent border of 2 when not chosen, so choosing one changes only the colour
 * and doesn't move the picture. The radius of the check mark, 9, is half its icon size of 18,
 * which makes its white background round.
 */
const styles = StyleSheet.create({
  form: { gap: spacing.$10 },
  row: { flexDirection: 'row', alignItems: 'center' },
  dim: { color: colors.textDim },
  cell: {
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
    borderWidth: 2,
    borderColor: colors.transparent,
  },
  chosen: { borderColor: colors.tint },
  face: { width: '92%', height: '92%', borderRadius: radius.full },
  check: {
    position: 'absolute',
    top: -2,
    right: -2,
    borderRadius: 9,
    backgroundColor: colors.white,
  },
  input: {
    height: 50,
    paddingHorizontal: spacing.$14,
    borderRadius: radius.$12,
    fontSize: 15,
    color: colors.text,
    backgroundColor: colors.white,
  },
});
