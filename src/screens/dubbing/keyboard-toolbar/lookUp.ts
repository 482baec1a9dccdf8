/*
 * Requests number readings and synonyms, and turns such a request into loading, answer and failure
 * values that a panel can render.
 */
import { useEffect, useState } from 'react';
import { request } from '@/services/request';

export interface DubbingNumberReading {
  sequential?: string;
  telephone?: string;
  numerical?: string;
}

export const fetchDubbingNumber = (text: string) =>
  request<DubbingNumberReading>({ api: '/api/peiyin/word/digital-read', requestParams: { text } });

export const fetchDubbingSynonym = (text: string) =>
  request<{ list?: string[] }>({
    api: '/api/peiyin/word/synonyms',
    requestParams: { text },
    texts: ['list'],
  });

/** Requests information about the selected text. */
export function useLookUp<Answer>(text: string, lookUp: (text: string) => Promise<Answer>) {
  // Undefined means no result yet; load() resets it, so a retry shows the loading state again.
  const [outcome, setOutcome] = useState<{ answer?: Answer; hasFailed?: boolean }>();
  function load() {
    setOutcome(undefined);
    lookUp(text).then(
      (answer) => setOutcome({ answer }),
      () => setOutcome({ hasFailed: true }),
    );
  }
  // An empty text sends no request, so `loading` stays true until a first text has been looked up.
  useEffect(() => {
    if (text) load();
  }, [text]);
  return { ...outcome, loading: !outcome, retry: load };
}
