import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackButton, Header, Screen, Text } from '@/components';
import { SubTabContentNotice } from '@/screens/source-parse';
import type { ScreenProps } from '@/services/routes';
import { colors, spacing } from '@/theme';
import { Spinner } from '../components/KeptPage';
import { type Explanation, explainFailure } from './explainFailure';

export function TextParseFailDetailScreen({ route }: ScreenProps<'TextParseFailDetail'>) {
  const [explanation, setExplanation] = useState<Explanation>();
  useEffect(() => void explainFailure(route.params).then(setExplanation), [route.params]);

  function content() {
    if (!explanation) return <Spinner />;
    if ('notice' in explanation) {
      const { notice, feedback } = explanation;
      return (
        <SubTabContentNotice data={notice} feedbackInitialContent={feedback} mediaOutsideCard />
      );
    }
    return (
      <View style={styles.centre}>
        <Text text={explanation.errorText} size="14" style={styles.error} />
      </View>
    );
  }

  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header title="失败说明" LeftActionComponent={<BackButton />} />
      {content()}
    </Screen>
  );
}

const styles = StyleSheet.create({
  centre: { flex: 1, justifyContent: 'center', padding: spacing.$24 },
  error: { textAlign: 'center', color: colors.textDim },
});
