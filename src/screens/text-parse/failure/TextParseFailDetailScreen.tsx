/*
 * Explains why a text-parse task failed, using what explainFailure returns for the route's
 * parameters. The screen shows a spinner until the result arrives, then either the notice with its
 * feedback text or an error message.
 */
import { useEffect, useState } from 'react';
import { BackButton, Header, ListEmpty, LoadFailed, Screen, Spinner } from '@/components';
import { SubTabContentNotice } from '@/screens/source-parse';
import type { ScreenProps } from '@/services/routes';
import { type Explanation, explainFailure } from './explainFailure';

export function TextParseFailDetailScreen({ route }: ScreenProps<'TextParseFailDetail'>) {
  const [explanation, setExplanation] = useState<Explanation>();

  function load() {
    // Clearing the old result brings the spinner back during a retry.
    setExplanation(undefined);
    // Needs no catch, because explainFailure turns its errors into a result.
    void explainFailure(route.params).then(setExplanation);
  }
  useEffect(load, [route.params]);

  function content() {
    if (!explanation) return <Spinner />;
    // Only one form of Explanation has a notice, so this check also narrows the type.
    if ('notice' in explanation) {
      const { notice, feedback } = explanation;
      return (
        <SubTabContentNotice data={notice} feedbackInitialContent={feedback} mediaOutsideCard />
      );
    }
    const { errorText, canRetry } = explanation;
    return canRetry ? (
      <LoadFailed text={errorText} onRetry={load} />
    ) : (
      <ListEmpty text={errorText} />
    );
  }

  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header title="失败说明" LeftActionComponent={<BackButton />} />
      {content()}
    </Screen>
  );
}
