/*
 * Creates the generator of a screen and ties it to the screen's life: loading on mount, prefilling
 * from route parameters, refreshing on focus.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { AiImageTaskRecordsController } from '../model/AiImageTaskRecordsController';
import type { Kind } from '../model/kinds';
import type { GeneratorParams } from '../model/routes';
import { Generator } from './Generator';

export function useGenerator(kind: Kind, params: GeneratorParams): Generator {
  // The lazy initializer keeps one generator, and so the user's input, across renders.
  const [generator] = useState(() => new Generator(kind));
  const { prefill, prefillFromTaskId } = params ?? {};

  useEffect(() => void generator.loadConfig(), [generator]);
  // Also runs for an open screen, because "重新生成" returns to it from the records.
  useEffect(() => {
    // A different task id prefills again even if the prefill object is the same.
    if (prefill && prefillFromTaskId) generator.form.prefill(prefill);
  }, [generator, prefill, prefillFromTaskId]);
  useFocusEffect(
    useCallback(() => {
      void AiImageTaskRecordsController.syncParsingCountFromServer(kind);
      generator.form.resetSourceTab();
    }, [generator, kind]),
  );
  return generator;
}
