/*
 * Fills a `ToolCard` with a text about the save location and puts a button in its header. A press
 * passes `folder` to `openDocumentDir`, and a rejected promise ends in an error toast.
 */
import { type ImageSourcePropType, StyleSheet } from 'react-native';
import { PressableButton, Text } from '@/components';
import { openDocumentDir } from '@/media';
import { showToast } from '@/services/overlays';
import { colors, radius, spacing } from '@/theme';
import { controlColors, controlStyles } from './look';
import { ToolCard } from './ToolCard';

interface SaveLocationCardProps {
  /** Relative to the shared storage, such as "Download/…". */
  folder: string;
  /**
   * The text that the user reads. `folder` itself is not displayed, so the caller has to keep the
   * two in agreement.
   */
  description: string;
  icon?: ImageSourcePropType;
}

/** Shows where results are saved, with a button that opens the folder. */
export function SaveLocationCard({ folder, description, ...card }: SaveLocationCardProps) {
  const handleOpenDir = () =>
    openDocumentDir(folder).catch(() => showToast('无法打开文件管理器', { type: 'error' }));
  // `ToolCard` renders its accessory only together with a title, so this button depends on the
  // title set below.
  const button = (
    <PressableButton hitSlop={8} onPress={handleOpenDir} style={styles.button}>
      <Text text="打开" size="13" weight="500" style={styles.buttonText} />
    </PressableButton>
  );
  return (
    <ToolCard {...card} title="保存位置" accessory={button}>
      <Text text={description} size="13" style={controlStyles.dim} />
    </ToolCard>
  );
}

const styles = StyleSheet.create({
  button: {
    paddingHorizontal: spacing.$12,
    paddingVertical: spacing.$4,
    borderRadius: radius.$12,
    backgroundColor: controlColors.selectedFill,
  },
  buttonText: { color: colors.tint },
});
