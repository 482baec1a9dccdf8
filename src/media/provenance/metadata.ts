/*
 * Builds the record that marks content as AI-generated, turns it into JSON, and creates content
 * ids. The callers that write metadata first build the record, then serialize it and store the
 * string in a file.
 */
import { randomLetters } from '@/services/random';

export const AIGC_METADATA_LABEL = '1';
export const AIGC_METADATA_PROVIDER = 'Tamble';

/** Standard record that declares content as AI-generated. */
export interface AIGCStandardMetadata {
  Label: string;
  ContentProducer: string;
  ProduceID: string;
  ReservedCode1: string;
  ContentPropagator: string;
  PropagateID: string;
  ReservedCode2: string;
}

export function buildAIGCStandardMetadata(input: {
  produceId: string;
  contentProducer?: string;
  contentPropagator?: string;
  propagateId?: string;
  reservedCode1?: string;
  reservedCode2?: string;
}): AIGCStandardMetadata {
  // An empty name counts as missing because of `||`. The propagator defaults to the producer: with
  // only `produceId` "id" and producer "X", the record names "X" twice and "id" twice.
  const producer = input.contentProducer || AIGC_METADATA_PROVIDER;
  return {
    Label: AIGC_METADATA_LABEL,
    ContentProducer: producer,
    ProduceID: input.produceId,
    ReservedCode1: input.reservedCode1 || '',
    ContentPropagator: input.contentPropagator || producer,
    PropagateID: input.propagateId || input.produceId,
    ReservedCode2: input.reservedCode2 || '',
  };
}

export const serializeAIGCStandardMetadata = (record: AIGCStandardMetadata): string =>
  JSON.stringify(record);

/**
 * The time in milliseconds and six random letters make a repeated id unlikely, but nothing checks
 * for one.
 */
export const generateAIGCContentId = (prefix = 'tamble'): string =>
  `${prefix}_${Date.now()}_${randomLetters(6)}`;

export const generateAIGCAudioContentId = (prefix = 'tamble_audio'): string =>
  generateAIGCContentId(prefix);
