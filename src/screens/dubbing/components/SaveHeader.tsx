import { StyleSheet } from 'react-native';
import { BackButton, Button, CloseButton, Header, useBackKey } from '@/components';
import { radius } from '@/theme';

interface Props {
  title: string;
  leaveBy: 'back' | 'close';
  /** Return true to prevent leaving. Also called for the back key. */
  beforeBack?(): boolean;
  onSave(): void;
}

/** Header of a screen that edits a copy of something. */
export function SaveHeader({ title, leaveBy, beforeBack, onSave }: Props) {
  const Leave = leaveBy === 'back' ? BackButton : CloseButton;
  useBackKey(beforeBack);
  return (
    <Header
      title={title}
      LeftActionComponent={<Leave beforeBack={beforeBack} />}
      RightActionComponent={
        <Button
          type="primary"
          text="保存"
          textProps={{ size: '14', weight: '500' }}
          style={styles.save}
          onPress={onSave}
        />
      }
    />
  );
}

const styles = StyleSheet.create({ save: { width: 52, height: 32, borderRadius: radius.$10 } });
