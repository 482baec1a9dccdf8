import { useEffect, useState } from 'react';
import { reportFailure, request } from '@/services/request';

export interface DubbingNumberReading {
  sequential?: string;
  telephone?: string;
  numerical?: string;
}

export const fetchDubbingNumber = (text: string) =>
  request<DubbingNumberReading>({ api: '/api/peiyin/word/digital-read', requestParams: { text } });

export const fetchDubbingSynonym = (text: string) =>
  request<{ list?: string[] }>({ api: '/api/peiyin/word/synonyms', requestParams: { text } });

/** Asks the server about the selected text, once there is one. A failure leaves no answer. */
export function useLookUp<Answer>(text: string, lookUp: (text: string) => Promise<Answer>) {
  const [outcome, setOutcome] = useState<{ answer?: Answer }>();
  useEffect(() => {
    if (!text) return;
    lookUp(text).then(
      (answer) => setOutcome({ answer }),
      (error) => {
        reportFailure(error);
        setOutcome({});
      },
    );
  }, [text]);
  return { loading: !outcome, answer: outcome?.answer };
}
