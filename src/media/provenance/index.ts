export { AIGCReviewStore } from './AIGCReviewStore';
export { addAIGCImageMetadata, addAIGCWatermark } from './imageMarks';
export {
  type AIGCMarkOptions,
  addAIGCAudioMetadata,
  addAIGCVideoMetadata,
  processAIGCAudioForShare,
} from './marks';
export {
  AIGC_METADATA_LABEL,
  AIGC_METADATA_PROVIDER,
  type AIGCStandardMetadata,
  buildAIGCStandardMetadata,
  generateAIGCAudioContentId,
  generateAIGCContentId,
  serializeAIGCStandardMetadata,
} from './metadata';
