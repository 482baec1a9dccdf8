/*
 * Shows a translated picture with its language pair and field, a save button and the source
 * picture for comparison. It is opened both after a fresh translation and from the records list,
 * and works from the route params alone. An empty address and a picture that fails to load lead to
 * the same placeholder, told apart by a flag.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Card, ScrollPage, Text, WideButton } from '@/components';
import type { ScreenProps } from '@/services/routes';
import { useSaveResult } from '@/tasks';
import { colors, radius, spacing } from '@/theme';
import { NoResult, SourceReference } from '../common/pictureCards';
import { fieldLabel, formatLanguagePair } from './languages';

export function ImageTranslateResultScreen({ route }: ScreenProps<'ImageTranslateResult'>) {
  const {
    resultUrl: url = '',
    original_url,
    source_language,
    target_language,
    field,
  } = route.params ?? {};
  // Keeps the address that failed instead of a yes or no. If the route later brings another
  // address, the two differ and the new picture is tried without a reset.
  const [failedUrl, setFailedUrl] = useState<string>();
  // The button depends on the address, not on the preview, so saving can still be tried after the
  // preview failed to load.
  const { isSaving, handleSave } = useSaveResult({
    url,
    type: 'photo',
    prefix: 'translate_result_',
  });
  return (
    <ScrollPage title="翻译结果">
      <Card>
        <View style={styles.heading}>
          <Text
            text={formatLanguagePair(source_language, target_language)}
            size="13"
            weight="500"
            style={styles.pair}
          />
          <Text text={fieldLabel(field)} size="12" style={styles.field} />
        </View>
        {url && url !== failedUrl ? (
          <Image
            source={{ uri: url }}
            resizeMode="contain"
            style={styles.result}
            onError={() => setFailedUrl(url)}
          />
        ) : (
          <NoResult hasFailed={!!url} />
        )}
        <WideButton
          text={isSaving ? '正在保存...' : '保存翻译后图片'}
          disabled={isSaving || !url}
          onPress={handleSave}
        />
      </Card>
      <SourceReference uri={original_url} />
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  pair: {
    paddingVertical: spacing.$4,
    paddingHorizontal: spacing.$10,
    borderRadius: radius.$6,
    color: colors.tint,
    backgroundColor: colors.tintFill,
  },
  field: { color: colors.textHint },
  result: { height: 450, borderRadius: radius.$8, backgroundColor: colors.fill },
});
